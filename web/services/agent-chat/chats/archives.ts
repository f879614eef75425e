import { type InfiniteData, infiniteQueryOptions, queryOptions, useInfiniteQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { cacheResponse, patchQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { AgentChatApiError, AgentChatApiErrorType } from "../agent-chat-api.error";
import type { ArchivedChat, ChatEvent, ListArchivesRequest, ListArchivesResponse } from "../chat.types";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** A page of the archive. It holds thread ids; each thread's chat is cached separately. */
export type ArchivePage = Omit<ListArchivesResponse, "chats"> & { chats: string[] };

/** A closed conversation by the id of its thread. */
export const archivedChatQuery = createEntityQuery<ArchivedChat>({
  getKey: chatsKeys.listArchivesArchivedChat,
  async fetch(threadId) {
    const { chats } = await unwrap(chatsClient().listArchives({ filters: { thread_ids: [threadId] }, limit: 1 }));
    const [chat] = chats;
    if (chat) return chat;
    throw new AgentChatApiError(`Archived chat not found for thread: ${threadId}`, {
      status: HttpStatus.NotFound,
      data: { error: { type: AgentChatApiErrorType.NotFound } },
    });
  },
  freshness: "pushed",
});

const archiveOptions = (request: ListArchivesRequest, getStart = () => request.filters?.from) =>
  infiniteQueryOptions({
    ...FRESHNESS.pushed,
    queryKey: chatsKeys.listArchives(request),
    queryFn({ pageParam }): Promise<ArchivePage> {
      const first = { ...request, filters: { ...request.filters, from: getStart() } };
      return cacheResponse(unwrap(chatsClient().listArchives(pageParam ? { page_id: pageParam } : first)), (page) => {
        for (const chat of page.chats) archivedChatQuery.set(chat.thread.id, chat);
        return { ...page, chats: page.chats.map((chat) => chat.thread.id) };
      });
    },
    initialPageParam: "",
    getNextPageParam: (page) => page.next_page_id || undefined,
    getPreviousPageParam: (page) => page.previous_page_id || undefined,
  });

interface ArchiveListOptions {
  enabled?: boolean;
  refetchOnMount?: boolean | "always";
  gcTime?: number;
  /** For a span that ends now: where it begins by the time that the list is read, or read again. */
  getStart?: () => string;
}

export const useArchive = (request: ListArchivesRequest, { getStart, ...options }: ArchiveListOptions = {}) =>
  useInfiniteQuery({ ...archiveOptions(request, getStart), ...options });

const hasArchivedChatsOptions = queryOptions({
  queryKey: chatsKeys.hasArchivedChats,
  ...FRESHNESS.pushed,
  queryFn: async () => (await unwrap(chatsClient().listArchives({ limit: 1 }))).found_chats > 0,
});

export const hasArchivedChats = (): Promise<boolean> => queryClient().fetchQuery(hasArchivedChatsOptions);

const MOST_REFRESHED_PAGES = 3;

/**
 * Refetches the archive's lists after a thread has closed. A list that was scrolled far is left alone: it would request
 * every page again, and move under its reader.
 */
export function refreshArchives(): void {
  const client = queryClient();
  void client.invalidateQueries({
    queryKey: chatsKeys.listArchivesPrefix,
    predicate: ({ queryKey, state }) =>
      typeof queryKey.at(-1) === "object" &&
      ((state.data as InfiniteData<ArchivePage> | undefined)?.pages.length ?? 0) <= MOST_REFRESHED_PAGES,
  });
  if (client.getQueryData(chatsKeys.hasArchivedChats) === false) {
    void client.invalidateQueries({ queryKey: chatsKeys.hasArchivedChats });
  }
}

/** Changes the thread of a cached archive entry, if there is one. */
export function updateArchivedThread(threadId: string, change: Partial<ArchivedChat["thread"]>): void {
  patchQuery<ArchivedChat>(archivedChatQuery.getKey(threadId), (chat) => ({
    ...chat,
    thread: { ...chat.thread, ...change },
  }));
}

/** Patches the events of a cached archive entry, if there is one. */
export function patchArchivedEvents(threadId: string, patch: (events: ChatEvent[]) => ChatEvent[]): void {
  patchQuery<ArchivedChat>(archivedChatQuery.getKey(threadId), (chat) => ({
    ...chat,
    thread: { ...chat.thread, events: patch(chat.thread.events ?? []) },
  }));
}
