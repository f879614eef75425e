import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API, CONFIGURATION_PREFIX_3_6 } from "./configuration-api.constants";
import { createConfigurationClient } from "./create-configuration-client";

/** The website platforms that an organization can be set up from. */
export const ProductSource = { WORDPRESS: "wordpress", SHOPIFY: "shopify", WEBFLOW: "webflow" } as const;
export type ProductSource = (typeof ProductSource)[keyof typeof ProductSource];

export interface ProductSourceRecord {
  /** A known platform or any other. */
  source_id: string;
  source_url: string;
}

export function parseProductSource(value: string | null | undefined): ProductSource | null {
  const source = value?.toLowerCase();
  return Object.values(ProductSource).find((known) => known === source) ?? null;
}

const productSourceClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return { get: () => client.post<ProductSourceRecord>("get_product_source", { json: {} }) };
});

export const productSourceQuery = createEntityQuery<ProductSourceRecord, void>({
  getKey: () => [CONFIGURATION_API, "product-source"],
  fetch: () => unwrap(productSourceClient().get()),
});
