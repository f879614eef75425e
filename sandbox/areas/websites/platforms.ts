/*
 * Connects a website to a platform by finding or creating the external account, then pointing the
 * website's widget installation at it. Ids are derived from host names and references, so
 * connecting again meets the same account and Webflow site instead of adding others.
 */
import {
  type ExternalAccount,
  type ExternalAccountPlatform,
  isConnectedByOwnApp,
} from "@/services/store-orders/external-accounts.types";
import type { Website, WidgetInstallation } from "@/services/websites/websites.types";
import { idFrom } from "../../core/ids";
import { daysAgo, type Workspace } from "../../core/workspace";

export const PLATFORM_NAMES = {
  google: "Google",
  shopify: "Shopify",
  squarespace: "Squarespace",
  webflow: "Webflow",
  wordpress: "WordPress",
} satisfies Record<ExternalAccountPlatform, string>;

function ensureExternalAccount(workspace: Workspace, { hostname }: Website, platform: ExternalAccountPlatform) {
  // One Google account serves every website.
  const domain = platform === "google" ? undefined : hostname;
  // For Google the domain is undefined, which matches the accounts that have no primary domain.
  const accounts = workspace.externalAccounts.filter(
    (account) => account.platform === platform && account.summary?.primary_domain === domain,
  );
  const existing = accounts.find(isConnectedByOwnApp);
  if (existing) return Object.assign(existing, { expired_at: null });
  // An account that was connected in another way lends its reference. Without one,
  // events.acme.example becomes events-acme-example, and Google falls back to marketing.
  const reference = accounts[0]?.external_reference ?? domain?.replaceAll(".", "-") ?? "marketing";
  const account: ExternalAccount = {
    uuid: idFrom(`account ${platform} ${reference}`),
    platform,
    external_reference: reference,
    name: accounts[0]?.name ?? domain ?? workspace.organization.name,
    uninstalled_at: null,
    summary: { primary_domain: domain },
  };
  workspace.externalAccounts.push(account);
  return account;
}

/** Stores the business's account on a platform, and begins the website's installation through it. */
export function connectPlatform(workspace: Workspace, website: Website, provider: ExternalAccountPlatform): void {
  const account = ensureExternalAccount(workspace, website, provider);
  if (provider === "shopify") account.capabilities = ["upsell"];
  // For Squarespace only the account is stored; the website's installation stays as it was.
  if (provider === "squarespace") return;
  const platform = provider === "google" ? "gtm" : provider;
  const siteId = idFrom(`webflow ${website.hostname}`);
  const initialData: Partial<Record<typeof platform, WidgetInstallation["data"]>> = {
    shopify: { store_name: account.external_reference },
    webflow: { site_id: siteId, status: "inactive" },
  };
  const current = website.widget_installation;
  // Reconnecting the same platform keeps its data, such as an active status. After a change of
  // platform the data starts afresh, and is undefined for the tag manager and WordPress.
  const data = current?.platform === platform ? current.data : initialData[platform];
  website.widget_installation = { platform, eam_uuid: account.uuid, data, last_updated: new Date().toISOString() };
  // A known site is left alone, or its last publication would jump back to three days ago.
  if (platform === "webflow" && !workspace.webflowSites.has(siteId))
    workspace.webflowSites.set(siteId, {
      customDomains: [{ id: idFrom(website.hostname) }],
      lastPublished: daysAgo(3),
    });
}
