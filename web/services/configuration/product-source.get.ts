import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type ProductSourceRecord, productSourceClient } from "./product-source.instance";
import { productSourceKeys } from "./product-source.keys";

export const productSourceQuery = createEntityQuery<ProductSourceRecord, void>({
  getKey: () => productSourceKeys.get,
  fetch: () => unwrap(productSourceClient().get()),
  freshness: "fixed",
});
