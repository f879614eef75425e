/*
 * Hands the organization's ownership to another account and then mirrors the new roles in the
 * cached accounts. A failed request goes to `orFind` together with a check on whether the target
 * account is the owner already. The caches of both accounts are touched only once the mutation has
 * succeeded.
 */
import { unwrap } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import { createMutationHook } from "@/foundation/query/resource";
import { AccountRole } from "./account-roles";
import { accountQuery } from "./accounts.get";
import { accountsClient, ME } from "./accounts.instance";
import type { Account } from "./accounts.types";
import { Product } from "./products/products";
import { isAccountOwner } from "./products/roles-by-product";

const NEW_OWNER_ROLES: Partial<Record<Product, AccountRole>> = {
  [Product.Accounts]: AccountRole.Owner,
  [Product.ZideVaz]: AccountRole.Admin,
};

/**
 * Changes the role of existing entries and adds none: an account without a ZideVaz entry doesn't
 * gain one here. Products that `roles` doesn't name keep their role.
 */
const replaceRoles = (roles: Partial<Record<Product, AccountRole>>) => (account: Account) => ({
  ...account,
  roles: account.roles.map((entry) => ({ ...entry, role: roles[entry.product] ?? entry.role })),
});

export const useTransferOwnership = createMutationHook({
  mutationFn: ({ transfer }: { transfer: { account_id: string } }) =>
    unwrap(accountsClient().transferOwnership(transfer)).catch(
      orFind(async () => isAccountOwner(await accountQuery.fetch(transfer.account_id))),
    ),
  // The signed-in account steps down to Member in Accounts alone, and its roles in other products
  // stay as they are.
  onSuccess: (_, { transfer }) =>
    Promise.all([
      accountQuery.update(ME, replaceRoles({ [Product.Accounts]: AccountRole.Member })),
      accountQuery.update(transfer.account_id, replaceRoles(NEW_OWNER_ROLES)),
    ]),
});
