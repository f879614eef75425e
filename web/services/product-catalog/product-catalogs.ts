/*
 * Reads a product catalog, keeps asking while its feed is being imported, and changes that feed.
 * Each change waits for the service and then invalidates the catalog, so a screen showing it
 * learns the new import status and polls if an import is pending.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type ProductCatalog, productCatalogsClient } from "./product-catalogs.instance";

/**
 * In milliseconds.
 */
const IMPORT_POLL = 3000;

const productCatalogQuery = createEntityQuery<ProductCatalog>({
  getKey: (id) => ["product-catalog-api", "catalogs", id],
  fetch: (id) => unwrap(productCatalogsClient().get(id)),
  // Products arrive from outside at any time.
  freshness: { staleTime: 0 },
});

/**
 * A catalog without a feed, or with a paused one, counts as not importing even if its status is
 * still pending.
 */
export const isProductImportRunning = ({ feed }: ProductCatalog): boolean =>
  feed?.is_active === true && feed.import_status === "pending";

/** An import takes a while, so its outcome is asked for. Without an id nothing is fetched. */
export const useProductCatalog = (id: string) =>
  productCatalogQuery.useQuery(id, {
    enabled: id !== "",
    // Gives false before the first answer and once the status is "done" or "failed", which stops
    // the timer.
    refetchInterval: ({ state }) => state.data !== undefined && isProductImportRunning(state.data) && IMPORT_POLL,
  });

export async function importProductFeed(catalogId: string, url: string): Promise<void> {
  // If this rejects, the cached catalog is left as it is.
  await unwrap(productCatalogsClient().importFeed(catalogId, url));
  await productCatalogQuery.invalidate(catalogId);
}

export async function setProductFeedActive(catalogId: string, active: boolean): Promise<void> {
  await unwrap(productCatalogsClient().setFeedActive(catalogId, active));
  await productCatalogQuery.invalidate(catalogId);
}
