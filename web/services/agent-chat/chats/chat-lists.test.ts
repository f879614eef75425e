/*
 * Checks the cached chat lists against a mocked service: paging, moves between lists, and changes
 * that arrive while a request is in flight. Lists hold only ids and summaries are cached apart, so
 * the tests look at both. Service handlers that write to the cache play the part of pushes,
 * because they run after the request has started and before its response is stored.
 */
import { InfiniteQueryObserver } from "@tanstack/react-query";
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { sampleMessage, sampleSummary, sampleThread } from "@/testing/sample-chats";
import type { ListChatsRequest } from "../chat.types";
import {
  addChatsPage,
  chatListOptions,
  getFoundChats,
  getListedChatIds,
  moveChat,
  prefetchChatList,
  readChatList,
  removeChatFromListQuery,
} from "./chat-lists";
import { chatSummaryQuery } from "./chat-summaries";
import { chatsKeys } from "./chats.keys";

mockToken();

/**
 * The request is part of the query key, so these two lists are cached separately.
 */
const ALL: ListChatsRequest = { filters: { include_active: true } };
const WAITING: ListChatsRequest = { filters: { include_active: false } };

/**
 * Writes ids straight into the cache, without their summaries. Each page starts with a total of 5,
 * so a changed total shows which pages a function touched. There are page params for three pages
 * at most.
 */
function cacheList(request: ListChatsRequest, pages: string[][]): void {
  queryClient().setQueryData(chatsKeys.listChats(request), {
    pages: pages.map((chats_summary) => ({ chats_summary, found_chats: 5 })),
    pageParams: ["", "p2", "p3"].slice(0, pages.length),
  });
}

/**
 * Shortens each page to its joined ids and its total, such as ["c2,c3", 5].
 */
const getPages = (request: ListChatsRequest) =>
  readChatList(request)?.pages.map(({ chats_summary, found_chats }) => [chats_summary.join(), found_chats]);

// The tests share one query client, so a list left by one test would change the next.
beforeEach(() => queryClient().clear());

test("reads page after page, caching each chat once", async () => {
  const requests = mockService({
    list_chats: ({ page_id }: { page_id?: string }) =>
      page_id
        ? { chats_summary: [sampleSummary("c3")], found_chats: 3 }
        : { chats_summary: [sampleSummary("c1"), sampleSummary("c2")], found_chats: 3, next_page_id: "p2" },
  });
  await queryClient().fetchInfiniteQuery({ ...chatListOptions(ALL), pages: 2 });

  // The second request carries only the cursor; the filters aren't sent again.
  expect(requests.map(({ body }) => body)).toEqual([ALL, { page_id: "p2" }]);
  expect(getListedChatIds(readChatList(ALL))).toEqual(["c1", "c2", "c3"]);
  expect(getFoundChats(readChatList(ALL))).toBe(3);
  expect(chatSummaryQuery.read("c3")?.id).toBe("c3");
});

test("changes made by pushes while a response is in flight are kept", async () => {
  const oldEvent = sampleMessage("e1");
  const newEvent = sampleMessage("e2", { created_at: "2026-03-01T10:05:00.000000Z" });
  const withEvent = (id: string, event: typeof oldEvent, active: boolean) =>
    sampleSummary(id, {
      last_thread_summary: sampleThread(`${id}-t1`, { active }),
      last_event_per_type: { message: { event, thread_id: `${id}-t1`, thread_created_at: "" } },
    });
  // "gone" is in neither the response nor a push, so the refetch has to drop it.
  cacheList(ALL, [["gone", "c1", "left"]]);
  mockService({
    list_chats: () => {
      chatSummaryQuery.set("c1", withEvent("c1", newEvent, false));
      removeChatFromListQuery(ALL, "left");
      addChatsPage(ALL, { chats_summary: [sampleSummary("new")], found_chats: 1 });
      return { chats_summary: [withEvent("c1", oldEvent, true), sampleSummary("left")], found_chats: 2 };
    },
  });
  // A stale time of 0 forces a request although the list was cached a moment ago.
  await queryClient().fetchInfiniteQuery({ ...chatListOptions(ALL), staleTime: 0 });

  // The response lists c1 and "left", but "left" was removed and "new" was added in the meantime,
  // which leaves c1 and "new".
  expect(getListedChatIds(readChatList(ALL))).toEqual(["c1", "new"]);
  expect(chatSummaryQuery.read("c1")).toEqual(withEvent("c1", newEvent, false));
});

test("an appended page removes its chats from other pages and keeps the next-page cursor", () => {
  cacheList(ALL, [["c1"], ["c2", "c3"]]);
  // `cacheList` sets no cursor, so the last page is given one here.
  queryClient().setQueryData<ReturnType<typeof readChatList>>(chatsKeys.listChats(ALL), (list) => {
    const [first, last] = list?.pages ?? [];
    return first && last && { pages: [first, { ...last, next_page_id: "p3" }], pageParams: ["", "p2"] };
  });
  addChatsPage(ALL, { chats_summary: [sampleSummary("c1")], found_chats: 1 });

  // c1 was alone on the first page, so that page disappears. The other page keeps its total of 5,
  // and the appended page brings its own total of 1.
  expect(getPages(ALL)).toEqual([
    ["c2,c3", 5],
    ["c1", 1],
  ]);
  expect(readChatList(ALL)?.pages.at(-1)?.next_page_id).toBe("p3");
});

test("adding a chat to an unfetched list doesn't make the list look complete", async () => {
  mockService({ list_chats: { chats_summary: [sampleSummary("c1"), sampleSummary("c2")], found_chats: 2 } });
  // With no list to patch, this creates a list of one page and marks it invalid. Otherwise the
  // prefetch below could take that page for the whole list and request nothing.
  addChatsPage(ALL, { chats_summary: [sampleSummary("c1")], found_chats: 1 });
  expect(getPages(ALL)).toEqual([["c1", 1]]);

  await prefetchChatList(ALL);
  expect(getListedChatIds(readChatList(ALL))).toEqual(["c1", "c2"]);
});

test("a chat moves from the page that has it to every page of the other list", () => {
  cacheList(ALL, [["c1"], ["c2", "c3"]]);
  cacheList(WAITING, [["c4"], ["c5"]]);
  // In the source only the page with c3 loses one, from 5 to 4. In the target every page gains the
  // id and one in its total, from 5 to 6.
  moveChat("c3", ALL, WAITING);
  expect(getPages(ALL)).toEqual([
    ["c1", 5],
    ["c2", 4],
  ]);
  expect(getPages(WAITING)).toEqual([
    ["c4,c3", 6],
    ["c5,c3", 6],
  ]);
  // c3 is on both pages but is listed once, at its first position.
  expect(getListedChatIds(readChatList(WAITING))).toEqual(["c4", "c3", "c5"]);
});

test("a chat doesn't move to a list that isn't cached", () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  cacheList(ALL, [["c1"]]);
  moveChat("c1", ALL, WAITING);
  // Both lists are looked up before either is patched, so a failed move doesn't lose the chat from
  // its source.
  expect(getPages(ALL)).toEqual([["c1", 5]]);
  expect(readChatList(WAITING)).toBeUndefined();
  expect(log).toHaveBeenCalledWith(
    'Cannot move chat c1 from ["agent-chat-api","chats-summaries",{"filters":{"include_active":true}}] to ' +
      '["agent-chat-api","chats-summaries",{"filters":{"include_active":false}}]: one of the queries is not cached.',
  );
});

test("a summary comes from the cache, else from the chat with its newest events by type", async () => {
  // e1 and e3 share a type, so the later e3 must win, while e2 is kept under "custom".
  const events = [sampleMessage("e1"), { ...sampleMessage("e2"), type: "custom" }, sampleMessage("e3")];
  const thread = sampleThread("t1", { created_at: "2026-03-01T09:00:00.000000Z" });
  const requests = mockService({
    get_chat: ({ chat_id }: { chat_id: string }) => ({
      id: chat_id,
      users: [],
      thread: chat_id === "empty" ? undefined : { ...thread, events },
    }),
  });
  const lastEvent = (event: unknown) => ({ event, thread_id: "t1", thread_created_at: thread.created_at });

  await expect(chatSummaryQuery.ensure("c1")).resolves.toEqual({
    id: "c1",
    users: [],
    last_thread_summary: thread,
    last_event_per_type: { message: lastEvent(events[2]), custom: lastEvent(events[1]) },
  });
  // The second call is answered from the cache, so the count stays at one request.
  await chatSummaryQuery.ensure("c1");
  expect(requests).toHaveLength(1);

  await expect(chatSummaryQuery.ensure("empty")).rejects.toMatchObject({
    message: "Chat summary not found for chatId: empty",
    errorType: "internal",
    status: 0,
    response: null,
  });
});

test("a chat that is removed while the next page loads stays removed", async () => {
  mockService({
    list_chats: ({ page_id }: { page_id?: string }) => {
      if (!page_id) return { chats_summary: [sampleSummary("c1"), sampleSummary("c2")], next_page_id: "p2" };
      removeChatFromListQuery(ALL, "c1");
      // c4 is on no loaded page yet, so this removal finds nothing to take out of the list. It
      // must still keep c4 out of the page that is about to arrive.
      removeChatFromListQuery(ALL, "c4");
      return { chats_summary: [sampleSummary("c3"), sampleSummary("c4")] };
    },
  });
  // Loads the first page, whose cursor "p2" the observer needs to fetch the next one.
  await prefetchChatList(ALL);
  await new InfiniteQueryObserver(queryClient(), chatListOptions(ALL)).fetchNextPage();
  expect(getListedChatIds(readChatList(ALL))).toEqual(["c2", "c3"]);
});
