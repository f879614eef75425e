/*
 * Caches the connected external accounts, as a whole list and one by one, and offers the list
 * through hooks and an `ensure` function.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, type HookOptions } from "@/foundation/query/resource";
import { EXTERNAL_ACCOUNT_MANAGER, externalAccountsClient } from "./external-accounts.instance";
import type { ExternalAccount } from "./external-accounts.types";

type ExternalAccounts = { accounts: ExternalAccount[] };

export const externalAccountsQuery = createEntityQuery<ExternalAccounts, void>({
  getKey: () => [EXTERNAL_ACCOUNT_MANAGER, "accounts"],
  fetch: () => unwrap(externalAccountsClient().get()),
  freshness: "minute",
});

/** @public */
export const externalAccountQuery = createEntityQuery<ExternalAccount>({
  // Extends the list's key with the id, so an invalidation that matches by prefix on the list's
  // key covers the single accounts too.
  getKey: (id) => [EXTERNAL_ACCOUNT_MANAGER, "accounts", id],
  fetch: (id) => unwrap(externalAccountsClient().getAccount(id)),
  freshness: "listed",
});

/**
 * The query takes no parameter, so `undefined` fills that place before the options.
 */
export const useExternalAccounts = (options?: HookOptions<ExternalAccounts>) =>
  externalAccountsQuery.useQuery(undefined, options);
export const useSuspenseExternalAccounts = externalAccountsQuery.useSuspenseQuery;
/** @public */
export const ensureExternalAccounts = externalAccountsQuery.ensure;
