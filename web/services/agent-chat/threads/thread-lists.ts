import { type InfiniteData, infiniteQueryOptions, useInfiniteQuery } from "@tanstack/react-query";
import { uniq } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { invalidateQuery } from "@/foundation/query/single-query";
import type { ListThreadsRequest, ListThreadsResponse, Thread } from "../chat.types";
import { chatsClient } from "../chats/chats.instance";
import { chatsKeys } from "../chats/chats.keys";
import { cacheThread, readThread } from "./threads";

/** A page of a chat's threads: their ids, newest first. */
export type ThreadListPage = Omit<ListThreadsResponse, "threads"> & { threads: string[] };
export type ThreadList = InfiniteData<ThreadListPage, string>;

/** The request with which the open chat lists its threads. */
export const getThreadsRequest = (chatId: string): ListThreadsRequest => ({
  chat_id: chatId,
  sort_order: "desc",
  limit: 4,
});

export function readThreadList(request: ListThreadsRequest): ThreadList | undefined {
  return readEntityData<ThreadList>(queryClient(), chatsKeys.listThreads(request));
}

/** Threads that pushes added after the response was generated. */
function getMissingIds(request: ListThreadsRequest, threads: Thread[]): string[] {
  const returnedIds = new Set(threads.map((thread) => thread.id));
  const newest = Math.max(0, ...threads.map((thread) => Date.parse(thread.created_at)));
  const cachedIds = readThreadList(request)?.pages[0]?.threads ?? [];
  return cachedIds.filter((id) => {
    const thread = returnedIds.has(id) ? undefined : readThread(request.chat_id, id);
    return thread !== undefined && Date.parse(thread.created_at) >= newest;
  });
}

export const threadListOptions = (request: ListThreadsRequest) =>
  infiniteQueryOptions({
    queryKey: chatsKeys.listThreads(request),
    async queryFn({ pageParam }): Promise<ThreadListPage> {
      const { threads, ...page } = await unwrap(
        chatsClient().listThreads(pageParam ? { chat_id: request.chat_id, page_id: pageParam } : request),
      );
      const ids = threads.map((thread) => thread.id);
      const missingIds = pageParam ? [] : getMissingIds(request, threads);
      for (const thread of threads) cacheThread(request.chat_id, thread);
      return { ...page, threads: [...missingIds, ...ids] };
    },
    initialPageParam: "",
    getNextPageParam: (page) => page.next_page_id || undefined,
    getPreviousPageParam: (page) => page.previous_page_id || undefined,
  });

export const prefetchThreadList = (request: ListThreadsRequest) =>
  queryClient().prefetchInfiniteQuery(threadListOptions(request));

export const useThreadList = (request: ListThreadsRequest, options?: { enabled?: boolean }) =>
  useInfiniteQuery({ ...threadListOptions(request), ...options });

/** Puts a new thread in front of its chat's list. */
export function addThreadToList(request: ListThreadsRequest, thread: Thread): void {
  const key = chatsKeys.listThreads(request);
  const state = queryClient().getQueryState<ThreadList>(key);
  cacheThread(request.chat_id, thread);
  queryClient().setQueryData<ThreadList>(key, (list) => {
    const [first, ...others] = list?.pages ?? [];
    if (!list || !first) {
      return { pages: [{ threads: [thread.id], found_threads: 1, previous_page_id: "" }], pageParams: [""] };
    }
    const isListed = first.threads.includes(thread.id);
    const page = { ...first, threads: [thread.id, ...first.threads], found_threads: first.found_threads + 1 };
    return isListed ? list : { ...list, pages: [page, ...others] };
  });
  if (!state?.data || state.isInvalidated) {
    void invalidateQuery(key, { cancelRefetch: false });
  }
}

/** The ids of all loaded threads, each once, newest first. */
export const getListedThreadIds = (list: ThreadList): string[] => uniq(list.pages.flatMap((page) => page.threads));
