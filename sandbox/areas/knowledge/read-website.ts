import { capitalize } from "es-toolkit";
import { idFrom } from "../../core/ids";
import { listShopPages } from "../customer-page/shop-content";
import { SHOP } from "../customers/sample/customers";
import type { StoredDocument, StoredLearnedSource } from "./knowledge.state";

/** What the shop's robots.txt asks crawlers to leave alone. */
const DISALLOWED_PATHS = ["/compare"];

type Website = Pick<StoredLearnedSource, "id" | "url" | "depth" | "ignoresRobots">;

/**
 * Returns the pages of a website. The only one on this machine is the sample shop's, also under its subdomains; of any
 * other nothing can be read.
 */
export function readWebsite({ id, url = "", depth = 0, ignoresRobots }: Website): StoredDocument[] {
  const { host, pathname } = new URL(url);
  const shopHost = new URL(SHOP).host;
  if (host !== shopHost && !host.endsWith(`.${shopHost}`)) return [];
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
