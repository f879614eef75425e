import {
  type InfiniteData,
  infiniteQueryOptions,
  type Query,
  useInfiniteQuery,
  useSuspenseInfiniteQuery,
} from "@tanstack/react-query";
import { difference, uniq } from "es-toolkit";
import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { retryUntilDone } from "@/foundation/http/retry-until-done";
import { logError } from "@/foundation/observability/log-error";
import { cacheResponse, patchQuery, setQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { invalidateQuery, isFetchingQuery, refreshQueries } from "@/foundation/query/single-query";
import type { ListChatsRequest, ListChatsResponse } from "../chat.types";
import { cacheListedSummary, chatSummaryQuery } from "./chat-summaries";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** A page holds ids: each summary is cached once, whatever lists show it. */
export type ChatListPage = Omit<ListChatsResponse, "chats_summary"> & { chats_summary: string[] };
export type ChatList = InfiniteData<ChatListPage, string>;

/** Every open chat that the agent may see. */
export const ACTIVE_CHATS_REQUEST: ListChatsRequest = { filters: { include_active: true } };

/** The chats that wait for an agent to take them; screens add teams, order and page size. */
export const DEFAULT_CHATS_REQUEST: ListChatsRequest = {
  filters: { include_active: false, include_inactive: true, properties: { routing: { pinned: true } } },
};

export function readChatList(request: ListChatsRequest): ChatList | undefined {
  return readEntityData<ChatList>(queryClient(), chatsKeys.listChats(request));
}

/** The ids on all loaded pages, each once. */
export function getListedChatIds(list: ChatList | undefined): string[] {
  return uniq(list?.pages.flatMap((page) => page.chats_summary) ?? []);
}

export const getFoundChats = (list: ChatList | undefined): number => list?.pages[0]?.found_chats ?? 0;

export const chatListOptions = (request: ListChatsRequest) =>
  infiniteQueryOptions({
    ...FRESHNESS.pushed,
    queryKey: chatsKeys.listChats(request),
    queryFn: ({ pageParam }): Promise<ChatListPage> =>
      cacheResponse(unwrap(chatsClient().listChats(pageParam ? { page_id: pageParam } : request)), (page) => {
        for (const summary of page.chats_summary) cacheListedSummary(summary);
        return { ...page, chats_summary: page.chats_summary.map((summary) => summary.id) };
      }),
    initialPageParam: "",
    getNextPageParam: (page) => page.next_page_id || undefined,
    getPreviousPageParam: (page) => page.previous_page_id || undefined,
  });

interface ChatListHookOptions {
  enabled?: boolean;
  staleTime?: number;
  refetchOnMount?: boolean;
  refetchOnWindowFocus?: boolean;
}

export const useChatList = (request: ListChatsRequest, options?: ChatListHookOptions) =>
  useInfiniteQuery({ ...chatListOptions(request), ...options });

export const useSuspenseChatList = (request: ListChatsRequest) => useSuspenseInfiniteQuery(chatListOptions(request));

/** Fetches the first page, or as many as are asked for, unless the list is cached. */
export const prefetchChatList = (request: ListChatsRequest, pages?: number) =>
  queryClient().prefetchInfiniteQuery({ ...chatListOptions(request), pages });

/** Fetches what is missing of the open chats. All pages are needed on every screen, since new messages are announced. */
export async function ensureOpenChats(): Promise<void> {
  const options = { ...chatListOptions(ACTIVE_CHATS_REQUEST), pages: Number.POSITIVE_INFINITY };
  let list = await queryClient().fetchInfiniteQuery(options);
  // A list on screen is refetched with as many pages as it had, which may be too few now.
  while (list.pages.at(-1)?.next_page_id) {
    list = await queryClient().fetchInfiniteQuery({ ...options, staleTime: 0 });
  }
}

/** Fetches the open chats and the lists on screen again, the others when they are next read. */
export async function refetchChatLists(): Promise<void> {
  const isList = ({ queryKey }: Query) => typeof queryKey.at(-1) === "object";
  // A failure stays in the list's state.
  await refreshQueries({ queryKey: chatsKeys.listChatsPrefix, predicate: isList }).catch(noop);
  await retryUntilDone(ensureOpenChats);
}

const patchChatList = (request: ListChatsRequest, patch: (list: ChatList) => ChatList) =>
  patchQuery(chatsKeys.listChats(request), patch);

/** Appends a page of chats to a list, and removes those chats from earlier pages. */
export function addChatsPage(
  request: ListChatsRequest,
  { chats_summary, ...page }: Omit<ListChatsResponse, "next_page_id" | "previous_page_id">,
): void {
  for (const summary of chats_summary) {
    if (summary !== chatSummaryQuery.read(summary.id)) chatSummaryQuery.set(summary.id, summary);
  }
  const ids = chats_summary.map((summary) => summary.id);
  function withPage({ pages, pageParams }: ChatList): ChatList {
    const otherPages = pages
      .map((other) => ({ ...other, chats_summary: difference(other.chats_summary, ids) }))
      .filter((other) => other.chats_summary.length > 0);
    // Only the last page says where the list continues.
    const next_page_id = pages.at(-1)?.next_page_id;
    return { pages: [...otherPages, { ...page, next_page_id, chats_summary: ids }], pageParams };
  }
  const key = chatsKeys.listChats(request);
  if (patchChatList(request, withPage) || isFetchingQuery(key)) return;
  setQuery(key, withPage({ pages: [], pageParams: [""] }));
  // One page must not pass for the whole list.
  void invalidateQuery(key);
}

/** Removes a chat from the pages that contain it and decrements their totals. */
function withoutChat(list: ChatList, chatId: string): ChatList {
  if (!list.pages.some((page) => page.chats_summary.includes(chatId))) return list;
  const pages = list.pages.map((page) =>
    page.chats_summary.includes(chatId)
      ? {
          ...page,
          chats_summary: page.chats_summary.filter((id) => id !== chatId),
          found_chats: page.found_chats - 1,
        }
      : page,
  );
  return { ...list, pages };
}

export function removeChatFromListQuery(request: ListChatsRequest, chatId: string): void {
  patchChatList(request, (list) => withoutChat(list, chatId));
}

/** @public */
export function moveChat(chatId: string, source: ListChatsRequest, target: ListChatsRequest): void {
  const sourceList = readChatList(source);
  const targetList = readChatList(target);
  if (!sourceList || !targetList) {
    const keys = [source, target].map((request) => JSON.stringify(chatsKeys.listChats(request)));
    logError(`Cannot move chat ${chatId} from ${keys[0]} to ${keys[1]}: one of the queries is not cached.`);
    return;
  }
  const added = getListedChatIds(sourceList).includes(chatId) ? 1 : 0;
  patchChatList(source, (list) => withoutChat(list, chatId));
  patchChatList(target, (list) => {
    if (getListedChatIds(list).includes(chatId)) return list;
    const pages = list.pages.map((page) => ({
      ...page,
      chats_summary: [...page.chats_summary, chatId],
      found_chats: page.found_chats + added,
    }));
    return { ...list, pages };
  });
}
