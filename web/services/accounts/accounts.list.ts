/*
 * Loads the accounts in one request and stores each under its own key. The list itself holds only
 * ids, which the hooks turn back into accounts.
 */
import { unwrap } from "@/foundation/http/api-client";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createListQuery } from "@/foundation/query/resource";
import { accountQuery, withRoles } from "./accounts.get";
import { accountsClient } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";
import type { Account } from "./accounts.types";

export const accountsQuery = createListQuery({
  key: accountsKeys.list,
  // `withRoles` fills in an empty list where the response has no roles, as for a single account.
  fetch: async () => (await unwrap(accountsClient().list())).map(withRoles),
  getId: (account) => account.account_id,
  setEntity: accountQuery.set,
  freshness: "pushed",
});

/** Every account of the organization; none while the list is loading or has failed. */
export const useAccounts = (): Account[] => useCachedEntities(accountsQuery.useQuery().data, accountsKeys.get);

export const useSuspenseAccounts = (): Account[] =>
  useCachedEntities(accountsQuery.useSuspenseQuery().data, accountsKeys.get);
