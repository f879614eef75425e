import { invalidateQuery } from "@/foundation/query/single-query";
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { accountsQuery } from "../accounts/accounts.list";
import { tokenInfoQuery } from "./token-info.get";

/** A new role in one product may come with other roles and scopes, which no push includes. */
export async function refreshRights(accountId: string): Promise<void> {
  const isMe = accountQuery.read(ME)?.account_id === accountId;
  await Promise.all([
    accountQuery.invalidate(accountId),
    // A list on screen reads its accounts from the cache without observing them.
    accountsQuery.invalidate(),
    isMe && accountQuery.invalidate(ME),
    isMe && invalidateQuery(tokenInfoQuery.options.queryKey),
  ]);
}
