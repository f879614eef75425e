import type { Query } from "@tanstack/react-query";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { queryClient } from "@/foundation/query/query-client.instance";
import { invalidateQuery } from "@/foundation/query/single-query";
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { accountsQuery } from "../accounts/accounts.list";
import type { Account } from "../accounts/accounts.types";
import { tokenInfoQuery } from "./token-info.get";

/** Reads again what the signed-in agent may do. */
export async function refreshOwnRights(): Promise<void> {
  await Promise.all([accountQuery.invalidate(ME), invalidateQuery(tokenInfoQuery.options.queryKey)]);
}

const describeAccess = (account: Account | undefined) =>
  JSON.stringify([account?.roles, account?.properties?.quintaro?.suspended]);

const wasRefused = ({ state }: Query) => isApiError(state.error) && state.error.status === HttpStatus.Forbidden;

/**
 * Requests that were refused are made again once the signed-in agent's access has changed, before any screen renders
 * with it. Returns a function that unsubscribes.
 */
export function repeatRefusedRequests(): () => void {
  let access = describeAccess(accountQuery.read(ME));
  return accountQuery.subscribe(ME, (_, account) => {
    const previous = access;
    access = describeAccess(account);
    if (access !== previous) void queryClient().resetQueries({ predicate: wasRefused });
  });
}

/** A new role in one product may come with other roles and scopes, which no push includes. */
export async function refreshRights(accountId: string): Promise<void> {
  const isMe = accountQuery.read(ME)?.account_id === accountId;
  await Promise.all([
    accountQuery.invalidate(accountId),
    // A list on screen reads its accounts from the cache without observing them.
    accountsQuery.invalidate(),
    isMe && refreshOwnRights(),
  ]);
}
