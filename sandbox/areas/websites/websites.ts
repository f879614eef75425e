import { AccountsScope } from "@/services/accounts/account-roles";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import type { Website, WebsiteTechnology } from "@/services/websites/websites.types";
import { idFrom } from "../../core/ids";
import { forbidden, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { getScopes } from "../../services/accounts";
import type { AccountCaller } from "../../services/authenticate";

export function requireWebsiteManager({ account }: AccountCaller): void {
  if (!getScopes(account).includes(AccountsScope.ManageQuintaroApplications))
    throw forbidden("Only admins may set up websites");
}

/**
 * The first label decides: a `shop` runs on Shopify, as does the sample shop, a `blog` on nothing known, and all others
 * load a tag manager.
 */
export function detectTechnologies(hostname: string): WebsiteTechnology[] {
  const [label, name] = hostname.replace(/^(?=birchandbloom\.example$)/, "shop.").split(".");
  if (label === "shop")
    return [{ name: "shopify", data: { shop_name: name }, store_canonical_url: `https://${hostname}` }];
  if (label === "blog") return [];
  // An agency runs the `promo` sites, in a container of its own.
  return [{ name: "gtm", data: { container_id: label === "promo" ? "GTM-AGENCY9" : "GTM-K7W2P4B" } }];
}

const LANGUAGES = ["de", "es", "fr", "it", "nl", "pl", "pt"];
const COLORS = ["#b4491f", "#22664a", "#2f5fd0", "#7a3e9d"];

/** What can be read from the website's pages. A `blog` is too plain to tell anything. */
export function describeSite(hostname: string): WebsiteTechnology[] {
  const [label] = hostname.split(".");
  if (label === "blog") return [];
  const theme = {
    variant: label === "night" ? ("dark" as const) : ("light" as const),
    primary_color: COLORS[hostname.length % COLORS.length] ?? "",
  };
  const language = LANGUAGES.find((code) => hostname.endsWith(`.${code}`)) ?? "en";
  return [{ name: "metadata", data: { language, theme } }];
}

export const findWebsite = ({ websites }: Workspace, id: string): Website =>
  found(
    websites.find(({ uuid }) => uuid === id),
    "Website",
  );

export const findWebsiteByHost = ({ websites }: Workspace, host: string): Website | undefined =>
  websites.find(({ hostname }) => hostname === host);

/** Returns the host's website, which is created unless it exists. */
export function addWebsite(workspace: Workspace, hostname: string, authorId: string | null = null): Website {
  const existing = findWebsiteByHost(workspace, hostname);
  if (existing) return existing;
  const website: Website = {
    uuid: idFrom(`website ${hostname}`),
    hostname,
    status: "not_connected",
    first_activity_date: null,
    last_activity_date: null,
    author_account_id: authorId,
    technologies: detectTechnologies(hostname),
    widget_installation: null,
  };
  workspace.websites.push(website);
  return website;
}

/** A visitor has opened this page, so the widget works on its website. */
export function recordWidgetActivity(workspace: Workspace, url: string): void {
  const website = findWebsiteByHost(workspace, toWebsiteHostname(url));
  if (!website) return;
  website.status = "connected";
  website.last_activity_date = new Date().toISOString();
  website.first_activity_date ??= website.last_activity_date;
}
