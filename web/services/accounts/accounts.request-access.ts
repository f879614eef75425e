import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { accountsClient } from "./accounts.instance";
import type { Product } from "./products/products";

/** Asks the organization's administrators for access to a product. */
export const useRequestAccess = createMutationHook({
  mutationFn: (request: { product: Product }) => unwrap(accountsClient().requestAccess(request)),
});
