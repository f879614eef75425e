import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { ServiceError } from "@/foundation/http/service-error";
import { createServiceClient } from "../auth/create-service-client";

export class ProductCatalogApiError extends ServiceError {
  override name = "ProductCatalogApiError";
}

export const ProductCatalogErrorType = { InvalidFeedUrl: "invalid_feed_url" } as const;

/** An XML file of the store's products, which the service imports every hour. */
export interface ProductFeed {
  url: string;
  is_active: boolean;
  import_status: "done" | "pending" | "failed";
}

/** The products that AI agents recommend, filled through the API or by a feed. */
export interface ProductCatalog {
  status: "ready" | "pending";
  product_count: number;
  feed: ProductFeed | null;
}

export const productCatalogsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "product-catalog/v1",
    ErrorClass: ProductCatalogApiError,
  });
  const feed = (catalogId: string) => `catalogs/${pathSegment(catalogId)}/feed`;
  return {
    list: () => client.get<{ id: string }[]>("catalogs"),
    create: () => client.post<{ catalog_id?: string }>("catalogs", { json: {} }),
    get: (id: string) => client.get<ProductCatalog>(`catalogs/${pathSegment(id)}`),
    importFeed: (id: string, url: string) => client.post(feed(id), { json: { url } }),
    setFeedActive: (id: string, active: boolean) => client.patch(feed(id), { json: { active } }),
    /** Fails with 404 where there is no Shopify store. */
    findShopifyStore: (hostname: string) =>
      client.get<{ store_canonical_url: string }>(`stores/${pathSegment(hostname)}`),
  };
});
