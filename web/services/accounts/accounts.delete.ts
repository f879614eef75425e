/*
 * Deletes an account and, once that has succeeded, drops its role in ZideVaz through
 * `dropProductRole`. A failed deletion leaves the role alone.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { accountsClient } from "./accounts.instance";
import { dropProductRole } from "./products/drop-product-role";
import { Product } from "./products/products";

export const useDeleteAccount = createMutationHook({
  mutationFn: (accountId: string) => unwrapDeletion(accountsClient().delete(accountId)),
  onSuccess: (_, accountId) => dropProductRole(accountId, Product.ZideVaz),
});
