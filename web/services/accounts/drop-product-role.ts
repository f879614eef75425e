import { sleep } from "@/foundation/async/promise-utils";
import { accountQuery } from "./accounts.get";
import { accountsQuery } from "./accounts.list";
import type { Account } from "./accounts.types";
import { Product } from "./products";
import { getOwnRoles } from "./roles-by-product";

const countOwnRoles = (account: Account | undefined): number => (account ? getOwnRoles(account).length : 0);

/**
 * Takes a product away from a cached account. Who has nothing left but the account itself, or has lost the
 * application as a whole, is no teammate any more.
 */
export async function dropProductRole(accountId: string, product: Product): Promise<void> {
  const account = accountQuery.read(accountId);
  if (account) {
    accountQuery.set(accountId, { ...account, roles: account.roles.filter((entry) => entry.product !== product) });
  }
  // Whoever is fetching the account right now would lose it in mid-flight.
  await sleep();
  if (product === Product.ZideVaz || countOwnRoles(accountQuery.read(accountId)) <= 1) {
    accountsQuery.removeId(accountId);
    accountQuery.remove(accountId);
  }
  await accountsQuery.invalidate();
}
