import { capitalize } from "es-toolkit";
import { isOnDomain } from "@/foundation/links/is-on-domain";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import { idFrom } from "../../core/ids";
import { listShopPages } from "../customer-page/shop-content";
import { getShopOrigin, type ShopOwner } from "../customer-page/shop-paths";
import { SHOP } from "../customers/sample/customers";
import type { StoredDocument, StoredLearnedSource } from "./knowledge.state";

/** What the shop's robots.txt asks crawlers to leave alone. */
const DISALLOWED_PATHS = ["/compare"];

type Website = Pick<StoredLearnedSource, "id" | "url" | "depth" | "ignoresRobots">;

/**
 * Returns the pages of a website. The only one on this machine is the shop's. It has the sample business's address,
 * that of the organization and that of the website with the widget, also with subdomains; of any other nothing can be
 * read.
 */
export function readWebsite({ id, url = "", depth = 0, ignoresRobots }: Website, owner?: ShopOwner): StoredDocument[] {
  const { host, pathname } = new URL(url);
  const addresses = owner ? [SHOP, owner.organization.company?.website ?? "", getShopOrigin(owner)] : [SHOP];
  const shopHosts = addresses.map(toWebsiteHostname).filter(Boolean);
  if (!shopHosts.some((shopHost) => isOnDomain(host, shopHost))) return [];
  const start = pathname.replace(/\/$/, "");
  return listShopPages()
    .filter(({ path }) => ignoresRobots || !DISALLOWED_PATHS.includes(path))
    .filter(({ path }) => {
      if (depth > 1) return true;
      return path === (start || "/") || (depth === 1 && path.startsWith(`${start}/`));
    })
    .map(({ path, title, content }) => ({
      id: idFrom(`document ${id} ${path}`),
      category: capitalize(path.split("/").length > 2 ? (path.split("/")[1] ?? "") : "shop"),
      name: title,
      content,
      url: `https://${host}${path}`,
    }));
}
