/*
 * Caches the connected accounts as a list of ids plus one entry per account. Fetching the list
 * hands each account to the single query through setEntity, so that query has to be defined first.
 * Readers of the list get ids, not accounts.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import { instagramClient } from "./instagram.instance";
import { instagramKeys } from "./instagram.keys";
import type { InstagramAccount } from "./instagram.types";

export const instagramAccountQuery = createEntityQuery<InstagramAccount>({
  getKey: instagramKeys.account,
  fetch: (id) => unwrap(instagramClient().getAccount(id)),
  freshness: "listed",
});

export const instagramAccountsQuery = createListQuery<InstagramAccount>({
  key: instagramKeys.accounts,
  fetch: () => unwrap(instagramClient().listAccounts()),
  getId: ({ id }) => id,
  setEntity: instagramAccountQuery.set,
  freshness: "minute",
});
