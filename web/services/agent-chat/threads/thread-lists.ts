/*
 * Keeps the paged list of a chat's thread ids in the query cache, while the threads themselves are
 * cached one by one through cacheThread. A fetched page and a pushed thread both store the thread
 * before its id joins the list, so readThread can resolve the id. The two meet in getMissingIds,
 * which carries ids that pushes have put in front over into a refetched first page. The query key
 * is built from the request, so readers and writers of one list must pass equal requests.
 */
import { type InfiniteData, infiniteQueryOptions, useInfiniteQuery } from "@tanstack/react-query";
import { uniq } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse, patchQuery, setQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { invalidateQuery, isFetchingQuery, isFreshQuery } from "@/foundation/query/single-query";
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
  // The leading 0 is the result for an empty response, and any cached thread with a later date
  // then counts as missing.
  const newest = Math.max(0, ...threads.map((thread) => Date.parse(thread.created_at)));
  const cachedIds = readThreadList(request)?.pages[0]?.threads ?? [];
  return cachedIds.filter((id) => {
    const thread = returnedIds.has(id) ? undefined : readThread(request.chat_id, id);
    // The age check tells a pushed thread from one that has dropped out of the list. If the
    // response ends at 10:02, a cached thread of 10:03 is kept, and an absent one of 10:01 is not.
    return thread !== undefined && Date.parse(thread.created_at) >= newest;
  });
}

export const threadListOptions = (request: ListThreadsRequest) =>
  infiniteQueryOptions({
    ...FRESHNESS.pushed,
    queryKey: chatsKeys.listThreads(request),
    // With a page param only the chat id and the page id are sent; without one the whole request
    // goes out, with its sort order and limit.
    queryFn: ({ pageParam }): Promise<ThreadListPage> =>
      cacheResponse(
        unwrap(chatsClient().listThreads(pageParam ? { chat_id: request.chat_id, page_id: pageParam } : request)),
        ({ threads, ...page }) => {
          // The cached list is read when the response is handled, not when the request starts, so
          // it includes threads pushed in between. Later pages skip this, since new threads go to
          // the front of the first page.
          const newerIds = pageParam ? [] : getMissingIds(request, threads);
          for (const thread of threads) cacheThread(request.chat_id, thread);
          return { ...page, threads: [...newerIds, ...threads.map((thread) => thread.id)] };
        },
      ),
    initialPageParam: "",
    // TanStack Query takes undefined to mean that there is no further page.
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
  cacheThread(request.chat_id, thread);
  const isCached = patchQuery<ThreadList>(key, (list) => {
    const [first, ...others] = list.pages;
    // A thread that is pushed twice must not be listed or counted twice.
    if (!first || first.threads.includes(thread.id)) return list;
    const page = { ...first, threads: [thread.id, ...first.threads], found_threads: first.found_threads + 1 };
    return { ...list, pages: [page, ...others] };
  });
  if (isFreshQuery(key) || isFetchingQuery(key)) return;
  if (!isCached) {
    // Only this thread is known so far, so the count starts at 1 and holds until the list is
    // fetched.
    const page = { threads: [thread.id], found_threads: 1, previous_page_id: "" };
    setQuery<ThreadList>(key, { pages: [page], pageParams: [""] });
  }
  // One thread must not pass for the whole list.
  void invalidateQuery(key);
}

/** The ids of all loaded threads, each once, newest first. */
export const getListedThreadIds = (list: ThreadList): string[] => uniq(list.pages.flatMap((page) => page.threads));
