import type { Query } from "@tanstack/react-query";
import { noop } from "@/foundation/async/noop";
import { isForbidden } from "@/foundation/http/api-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { invalidateQuery } from "@/foundation/query/single-query";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { accountsQuery } from "../accounts/accounts.list";
import type { Account } from "../accounts/accounts.types";
import { tokenInfoQuery } from "./token-info.get";

/** Reads again what the signed-in agent may do. Never rejects: the rights stay as they were known. */
export async function refreshOwnRights(): Promise<void> {
  await Promise.allSettled([accountQuery.invalidate(ME), invalidateQuery(tokenInfoQuery.options.queryKey)]);
}

const describeAccess = (account: Account | undefined) =>
  JSON.stringify([account?.roles, account?.properties?.quintaro?.suspended]);

const wasRefused = ({ state }: Query) => isForbidden(state.error);

/**
 * When the signed-in agent's access changes, what was refused is fetched again, before any screen renders with the new
 * rights, and access may be requested anew. Returns a function that unsubscribes.
 */
export function followOwnAccess(): () => void {
  let access = describeAccess(accountQuery.read(ME));
  return accountQuery.subscribe(ME, (_, account) => {
    const previous = access;
    access = describeAccess(account);
    if (access === previous) return;
    useInboxChatsStore.getState().setRequestAccessSent(false);
    queryClient().resetQueries({ predicate: wasRefused }).catch(noop);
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
