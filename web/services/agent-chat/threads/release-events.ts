import type { InfiniteData, Query } from "@tanstack/react-query";
import { groupBy, throttle } from "es-toolkit";
import { queryClient } from "@/foundation/query/query-client.instance";
import { findQuery, isFreshQuery } from "@/foundation/query/single-query";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import type { ChatEvent } from "../chat.types";
import type { ArchivePage } from "../chats/archives";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "../chats/chat-lists";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { chatsKeys } from "../chats/chats.keys";
import { readThreadEvents } from "./thread-events";
import { getThreadsRequest } from "./thread-lists";
import { threadQuery } from "./threads";

/* The page stays open all day and receives every message of the agent's teams, so it has to let go of them again. */

/** As many as an unread badge counts. */
const KEPT_OF_UNOPENED_THREAD = 100;

const isInUse = (query: Query | undefined): boolean =>
  query !== undefined && (query.getObserversCount() > 0 || query.state.fetchStatus !== "idle");

/** Keeps only the newest events of a thread that will be fetched anyway when its chat is opened. */
export function trimUnopenedThread(chatId: string, threadId: string): void {
  const events = readThreadEvents(chatId, threadId);
  if (events.length <= KEPT_OF_UNOPENED_THREAD) return;
  const listKey = chatsKeys.listThreads(getThreadsRequest(chatId));
  const eventsKey = chatsKeys.getThreadEvents(chatId, threadId);
  if (isFreshQuery(listKey) || isInUse(findQuery(listKey)) || isInUse(findQuery(eventsKey))) return;
  // Not a patch: it must not be applied to a response.
  queryClient().setQueryData<ChatEvent[]>(eventsKey, events.slice(-KEPT_OF_UNOPENED_THREAD));
  void threadQuery.invalidate({ chatId, threadId });
}

function readArchivedThreadIds(): Set<string> {
  const lists = queryClient().getQueriesData<InfiniteData<ArchivePage>>({
    queryKey: chatsKeys.listArchivesPrefix,
    predicate: (query) => query.queryType === "infinite",
  });
  return new Set(lists.flatMap(([, list]) => list?.pages.flatMap((page) => page.chats) ?? []));
}

/** Drops the threads of chats that are closed or no longer listed, unless they are on screen. */
export function releaseClosedChats(): void {
  const cache = queryClient().getQueryCache();
  const listedIds = new Set(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST)));
  const displayedId = useInboxChatsStore.getState().currentlyDisplayedChat?.chatId;
  const isKept = (chatId: string) =>
    chatId === displayedId || (listedIds.has(chatId) && chatSummaryQuery.read(chatId)?.last_thread_summary.active);

  const threadQueries = cache.findAll({
    queryKey: chatsKeys.chatsPrefix,
    predicate: ({ queryKey: [, , chatId, part] }) => part === "threads" && !isKept(String(chatId)),
  });
  const released = Object.values(groupBy(threadQueries, ({ queryKey: [, , chatId] }) => String(chatId)))
    .filter((queries) => !queries.some(isInUse))
    .flat();
  if (released.length === 0) return;

  const archivedIds = readArchivedThreadIds();
  for (const query of released) {
    cache.remove(query);
    // Closing a chat copies its events to the archive's cache.
    const [, , , , threadId] = query.queryKey;
    if (typeof threadId !== "string" || archivedIds.has(threadId)) continue;
    const copy = findQuery(chatsKeys.listArchivesArchivedChat(threadId));
    if (copy && !isInUse(copy)) cache.remove(copy);
  }
}

/** Releasing scans the cache, and a busy team closes chats all the time. */
export const releaseClosedChatsSoon = throttle(releaseClosedChats, 1000, { edges: ["trailing"] });

/** Releases a closed chat once the agent has left it. Returns a function that stops this. */
export const releaseChatsWhenLeft = (): (() => void) =>
  useInboxChatsStore.subscribe((state, previous) => {
    const leftId = previous.currentlyDisplayedChat?.chatId;
    if (!leftId || leftId === state.currentlyDisplayedChat?.chatId) return;
    if (!chatSummaryQuery.read(leftId)?.last_thread_summary.active) releaseClosedChatsSoon();
  });
