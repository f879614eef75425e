/*
 * Manages product catalogues, which are filled from an XML feed. A client creates an empty
 * catalogue, gives it a feed, and then reads the catalogue again until the delayed import has set
 * its outcome. Feeds can be paused, and a separate route tells whether a host is a Shopify store.
 * Changes need the right to manage AI agents; reading doesn't ask for it here.
 */
import { z } from "zod";
import { type ProductCatalog, ProductCatalogErrorType } from "@/services/product-catalog/product-catalogs.instance";
import { isShopifyWebsite } from "@/services/websites/websites.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { later } from "../../core/later";
import { found, notFound, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { requireAiAgentsManager } from "../knowledge/sources";
import { listCatalogue, SHOP_URL } from "../stores/products";
import { detectTechnologies, findWebsiteByHost } from "../websites/websites";

const CATALOGS = "/product-catalog/v1/catalogs";
const IMPORT_TIME = 2000;

const findCatalog = ({ productCatalogs }: Workspace, id: string) =>
  found(
    productCatalogs.find((catalog) => catalog.id === id),
    "Catalogue",
  );

export const endpoints = [
  ruxoApi.get(CATALOGS, {
    response: wire<{ id: string }[]>(),
    handle: ({ workspace }) => workspace.productCatalogs.map(({ id }) => ({ id })),
  }),

  ruxoApi.post(CATALOGS, {
    authorize: requireAiAgentsManager,
    response: wire<{ catalog_id: string }>(),
    handle({ workspace }) {
      const id = newId();
      // Starts without products or a feed, so it reads as pending.
      workspace.productCatalogs.push({ id, productCount: 0, feed: null });
      return { catalog_id: id };
    },
  }),

  ruxoApi.get(`${CATALOGS}/:id`, {
    response: wire<ProductCatalog>(),
    handle({ workspace, params }) {
      const { productCount, feed } = findCatalog(workspace, params.id);
      // The status isn't stored but follows from the count. A failed first import thus leaves it
      // pending, and a catalogue that already has products stays ready while a new feed is
      // imported.
      const status: ProductCatalog["status"] = productCount > 0 ? "ready" : "pending";
      return { status, product_count: productCount, feed };
    },
  }),

  /** The only feeds are those of the shop. */
  ruxoApi.post(`${CATALOGS}/:id/feed`, {
    authorize: requireAiAgentsManager,
    body: z.object({ url: z.string() }),
    handle({ backend, workspace, params, body: { url } }) {
      const catalog = findCatalog(workspace, params.id);
      // `canParse` goes first because `new URL` throws on malformed input. Only the path counts:
      // "/feed.xml?v=2" passes, "/feed?file=a.xml" doesn't.
      if (!URL.canParse(url) || !new URL(url).pathname.endsWith(".xml"))
        throw new ServiceError(ProductCatalogErrorType.InvalidFeedUrl, "This URL doesn't lead to an XML feed");
      const feed = { url, is_active: true, import_status: "pending" as const };
      catalog.feed = feed;
      later(backend, IMPORT_TIME, () => {
        // The feed may have been replaced in the meantime; the outcome for the old address must
        // not be written onto the new one.
        if (catalog.feed?.url !== url) return;
        const isKnown = new URL(url).origin === SHOP_URL;
        // Spreads the feed as it is now, not as it was submitted, so a pause set during the import
        // survives. On failure the product count stays as it was.
        catalog.feed = { ...catalog.feed, import_status: isKnown ? "done" : "failed" };
        if (isKnown) catalog.productCount = listCatalogue().length;
      });
    },
  }),

  ruxoApi.patch(`${CATALOGS}/:id/feed`, {
    authorize: requireAiAgentsManager,
    body: z.object({ active: z.boolean() }),
    handle({ workspace, params, body }) {
      const catalog = findCatalog(workspace, params.id);
      // A catalogue without a feed has nothing to pause or resume.
      if (!catalog.feed) throw notFound("Feed");
      catalog.feed = { ...catalog.feed, is_active: body.active };
    },
  }),

  ruxoApi.get("/product-catalog/v1/stores/:hostname", {
    response: wire<{ store_canonical_url: string }>(),
    handle({ workspace, params: { hostname } }) {
      // A host that isn't among the workspace's websites is judged by its name alone.
      const website = findWebsiteByHost(workspace, hostname) ?? { technologies: detectTechnologies(hostname) };
      if (!isShopifyWebsite(website)) throw notFound("Shopify store");
      return { store_canonical_url: `https://${hostname}` };
    },
  }),
];
