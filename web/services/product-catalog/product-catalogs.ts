import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type ProductCatalog, productCatalogsClient } from "./product-catalogs.instance";

export const productCatalogQuery = createEntityQuery<ProductCatalog>({
  getKey: (id) => ["product-catalog-api", "catalogs", id],
  fetch: (id) => unwrap(productCatalogsClient().get(id)),
  // Products arrive from outside at any time.
  freshness: { staleTime: 0 },
});

export async function importProductFeed(catalogId: string, url: string): Promise<void> {
  await unwrap(productCatalogsClient().importFeed(catalogId, url));
  await productCatalogQuery.invalidate(catalogId);
}

export async function setProductFeedActive(catalogId: string, active: boolean): Promise<void> {
  await unwrap(productCatalogsClient().setFeedActive(catalogId, active));
  await productCatalogQuery.invalidate(catalogId);
}
