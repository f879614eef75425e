import { sleep } from "@/foundation/async/promise-utils";
import { accountQuery } from "../accounts.get";
import { accountsQuery } from "../accounts.list";
import type { Account } from "../accounts.types";
import { Product } from "./products";
import { getOwnRoles } from "./roles-by-product";

const countOwnRoles = (account: Account | undefined): number => (account ? getOwnRoles(account).length : 0);

/**
 * Removes a product's role from a cached account. A user with no product left, or without access to the application as
 * a whole, is no longer a teammate.
 */
export async function dropProductRole(accountId: string, product: Product): Promise<void> {
  if (accountQuery.find(accountId)) {
    await accountQuery.update(accountId, (account) => ({
      ...account,
      roles: account.roles.filter((entry) => entry.product !== product),
    }));
  }
  // Removing the entry right away would cancel a fetch of the account that is in flight.
  await sleep();
  if (product === Product.ZideVaz || countOwnRoles(accountQuery.find(accountId)) <= 1) {
    accountsQuery.removeId(accountId);
    accountQuery.remove(accountId);
  }
  await accountsQuery.invalidate();
}
