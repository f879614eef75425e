import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { accountsClient, ME } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";
import type { Account, AccountResponse } from "./accounts.types";
import { createFindEverywhere, createUpdateEverywhere } from "./update-everywhere";

export function withRoles(response: AccountResponse): Account {
  return { ...response, roles: response.roles ?? [] };
}

const query = createEntityQuery<Account>({
  getKey: accountsKeys.get,
  fetch: async (id) => withRoles(await unwrap(accountsClient().get(id))),
  freshness: "pushed",
});

/** An account by id, or the signed-in account without one. The list query caches that one again under its real id. */
export const accountQuery = {
  ...query,
  useQuery: (id = ME, options?: Parameters<typeof query.useQuery>[1]) => query.useQuery(id, options),
  useSuspenseQuery: (id = ME) => query.useSuspenseQuery(id),
  ensure: (id = ME) => query.ensure(id),
  /** Removes the account and all cache entries nested under its key. */
  remove: (id: string) => queryClient().removeQueries({ queryKey: accountsKeys.get(id) }),
  /** Like `read`, but finds the signed-in account by its id too. */
  find: createFindEverywhere(query, ME, (account) => account.account_id),
  update: createUpdateEverywhere(query, ME, (account) => account.account_id),
  /** Calls the listener after each change to a cached account. Returns a function that unsubscribes. */
  subscribe(id: string = ME, callback: (type: string, account: Account) => void): () => void {
    const key = accountsKeys.get(id).join(",");
    return queryClient()
      .getQueryCache()
      .subscribe((event) => {
        if (event.type !== "updated" || event.query.queryKey.join(",") !== key) return;
        const account = query.read(id);
        if (account) callback(event.type, account);
      });
  },
};
