/*
 * Checks how fetched responses and pushed changes meet in the query cache, for threads, their
 * events, lists and tags and for the chats around them. The tests write through the service
 * functions, let a mocked service answer where a request is needed, and read the caches back. They
 * share one query client, which is emptied before each test so that ids such as c1 and t1 can be
 * reused. The order of the steps is often the point of a test, as it decides whether the push or
 * the response comes first.
 */
import { InfiniteQueryObserver } from "@tanstack/react-query";
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { sampleMessage, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { archivedChatQuery } from "../chats/archives";
import { chatQuery, markChatStale, patchChatUser, refetchChat } from "../chats/chat-records";
import { chatSummaryQuery } from "../chats/chat-summaries";
import {
  appendThreadEvent,
  readThreadEventIds,
  readThreadEvents,
  setThreadEvents,
  updateThreadEvent,
} from "./thread-events";
import {
  addThreadToList,
  getListedThreadIds,
  getThreadsRequest,
  readThreadList,
  threadListOptions,
} from "./thread-lists";
import { addThreadTag, removeThreadTag } from "./thread-tags";
import { cachePushedChat, cacheThread, readThread, threadQuery } from "./threads";

mockToken();

const REF = { chatId: "c1", threadId: "t1" };
/**
 * The minute must be a single digit, because a 0 is written before it: 3 gives 10:03, but 12 would
 * give an invalid time.
 */
const at = (minute: number) => ({ created_at: `2026-03-01T10:0${minute}:00.000000Z` });

beforeEach(() => queryClient().clear());

test("a fetched thread brings its chat and events into their caches", async () => {
  // This thread has no events of its own; they are added only to the response, so the comparison
  // below also shows that the record comes back without them.
  const thread = sampleThread("t1", { properties: { routing: { pinned: true } }, previous_thread_id: "t0" });
  const users = [sampleUser()];
  const requests = mockService({ get_chat: { id: "c1", users, thread: { ...thread, events: [sampleMessage("e1")] } } });

  await expect(threadQuery.ensure(REF)).resolves.toEqual(thread);
  expect(requests[0]?.body).toEqual({ chat_id: "c1", thread_id: "t1" });
  // The thread is split off before the chat is cached, so the chat entry holds only the id and the
  // users.
  expect(chatQuery.read("c1")).toEqual({ id: "c1", users });
  expect(readThreadEvents("c1", "t1")).toEqual([sampleMessage("e1")]);
});

test("a response without the thread fails", async () => {
  // The response is a valid chat without a thread, so it is the explicit check in the thread's
  // fetch that rejects, not the request.
  mockService({ get_chat: { id: "c1", users: [] } });
  await expect(threadQuery.ensure(REF)).rejects.toThrow("Thread not found for chat: c1, thread: t1");
});

test("an event that a response has already added is updated, not duplicated", () => {
  setThreadEvents("c1", "t1", [sampleMessage("e1"), sampleMessage("e2")]);
  // The event e1 is already cached, so its text changes in place; e3 is new and goes to the end.
  appendThreadEvent("c1", "t1", sampleMessage("e1", { text: "Edited" }));
  appendThreadEvent("c1", "t1", sampleMessage("e3"));
  expect(readThreadEvents("c1", "t1").map((event) => "text" in event && event.text)).toEqual([
    "Edited",
    "Text of e2",
    "Text of e3",
  ]);
});

test("an event that is pushed while its thread is being read survives the older response", () => {
  setThreadEvents("c1", "t1", [sampleMessage("e1", at(1))]);
  // The response below ends with e2 at 10:02, so e3 at 10:03 is known only from the push and has
  // to stay behind it.
  appendThreadEvent("c1", "t1", sampleMessage("e3", at(3)));
  setThreadEvents("c1", "t1", [sampleMessage("e1", at(1)), sampleMessage("e2", at(2))]);
  expect(readThreadEventIds("c1", "t1")).toEqual(["e1", "e2", "e3"]);
});

test("events keep their identity through new events, changes to others and a refetch", () => {
  setThreadEvents("c1", "t1", [sampleMessage("e1"), sampleMessage("e2")]);
  const [first] = readThreadEvents("c1", "t1");
  appendThreadEvent("c1", "t1", sampleMessage("e3"));
  updateThreadEvent("c1", "t1", "e2", (event) => ({ ...event, text: "Edited" }));
  setThreadEvents("c1", "t1", [sampleMessage("e1"), sampleMessage("e2"), sampleMessage("e3")]);
  const events = readThreadEvents("c1", "t1");
  // The check is on the reference, not the contents: e1 must be the same object after an append, a
  // change to e2 and a full rewrite.
  expect(events[0]).toBe(first);

  // The clone is equal in content but shares no references, so getting the old array back shows
  // that an unchanged refetch gives readers nothing new.
  setThreadEvents("c1", "t1", structuredClone(events));
  expect(readThreadEvents("c1", "t1")).toBe(events);
});

test("what is pushed while threads load survives the response", async () => {
  const request = getThreadsRequest("c1");
  // The observer offers refetch and fetchNextPage without a component having to be rendered.
  const list = new InfiniteQueryObserver(queryClient(), threadListOptions(request));
  mockService({
    list_threads: ({ page_id }: { page_id?: string }) => {
      if (page_id) {
        // Calling this inside the mocked handler puts the push in the middle of the request for
        // the second page.
        addThreadToList(request, sampleThread("t3", at(3)));
        return { threads: [sampleThread("t1", at(1))], found_threads: 2 };
      }
      // The thread t2 isn't cached yet, so these two changes have nothing to work on. The
      // expectations below hold only if they are applied to what the response brings.
      addThreadTag("c1", "t2", "vip");
      updateThreadEvent("c1", "t2", "e1", (event) => ({ ...event, text: "Edited" }));
      const thread = sampleThread("t2", { ...at(2), events: [sampleMessage("e1")] });
      return { threads: [thread], found_threads: 2, next_page_id: "older" };
    },
  });
  await list.refetch();
  await list.fetchNextPage();
  // The pushed t3 lands in front of the first page although the second was being fetched, and t1
  // stays alone on its page.
  expect(readThreadList(request)?.pages.map((page) => page.threads)).toEqual([["t3", "t2"], ["t1"]]);
  expect(readThread("c1", "t2")?.tags).toEqual(["vip"]);
  expect(readThreadEvents("c1", "t2")).toMatchObject([{ text: "Edited" }]);
});

test("a closed thread stays closed when an older response says it is open", () => {
  cachePushedChat({ id: "c1", users: [], thread: sampleThread("t1", { active: false }) });
  // The cached record still says active: false when this one arrives, and cacheThreadEvents
  // carries that value over.
  cacheThread("c1", sampleThread("t1"));
  expect(readThread("c1", "t1")?.active).toBe(false);
});

test("changes to a chat's user reach the chat and its summary", () => {
  cachePushedChat({ id: "c1", users: [sampleUser()] });
  // The summary holds its own copy of the users, so it has to be cached too for the patch to reach
  // it.
  chatSummaryQuery.set("c1", sampleSummary("c1", { users: [sampleUser()] }));
  patchChatUser("c1", "customer-1", { name: "Bea" });
  const changed = [sampleUser({ name: "Bea" })];
  expect([chatQuery.read("c1")?.users, chatSummaryQuery.read("c1")?.users]).toEqual([changed, changed]);
});

test("a stale chat is fetched again by its next reader, and its events stay", async () => {
  cachePushedChat({ id: "c1", users: [], thread: sampleThread("t1", { events: [sampleMessage("e1", at(1))] }) });
  const response = {
    id: "c1",
    users: [sampleUser()],
    thread: sampleThread("t1", { events: [sampleMessage("e2", at(2))] }),
  };
  const requests = mockService({ get_chat: response });

  markChatStale("c1");
  // Marking the chat stale must not empty what an open thread shows until the new response is
  // there.
  expect(readThreadEventIds("c1", "t1")).toEqual(["e1"]);
  await threadQuery.ensure(REF);
  await chatQuery.ensure("c1");
  // Reading the thread also caches the chat from the same response, so the second ensure finds it
  // fresh and sends nothing.
  expect(requests).toHaveLength(1);
  // Unlike a newly pushed event, e1 at 10:01 is older than the response's e2 at 10:02, so its
  // absence there removes it.
  expect(readThreadEventIds("c1", "t1")).toEqual(["e2"]);
  await expect(refetchChat("c1")).resolves.toBeUndefined();
});

test("a refetched list keeps the newer thread that a push has put in front", async () => {
  const request = getThreadsRequest("c1");
  const response = { threads: [sampleThread("t2", at(2)), sampleThread("t1", at(1))], found_threads: 2 };
  const requests = mockService({ list_threads: response });
  await queryClient().fetchInfiniteQuery(threadListOptions(request));
  addThreadToList(request, sampleThread("t3", at(3)));
  expect(readThreadList(request)?.pages[0]).toMatchObject({ threads: ["t3", "t2", "t1"], found_threads: 3 });

  // A stale time of 0 forces a second request; with the list's own freshness the cached pages
  // could be returned without one.
  await queryClient().fetchInfiniteQuery({ ...threadListOptions(request), staleTime: 0 });
  expect(requests[0]?.body).toEqual({ chat_id: "c1", sort_order: "desc", limit: 4 });
  // The response again holds only t2 and t1. As t3 at 10:03 is newer than t2 at 10:02,
  // getMissingIds puts it back in front.
  expect(readThreadList(request)?.pages[0]?.threads).toEqual(["t3", "t2", "t1"]);
});

test("a thread added to an unfetched list is its only entry until the list is fetched", async () => {
  const request = getThreadsRequest("c1");
  addThreadToList(request, sampleThread("t2", at(2)));
  expect(readThreadList(request)).toEqual({
    pages: [{ threads: ["t2"], found_threads: 1, previous_page_id: "" }],
    pageParams: [""],
  });
  mockService({ list_threads: { threads: [sampleThread("t2", at(2)), sampleThread("t1", at(1))], found_threads: 2 } });
  // No stale time is overridden here: the request goes out because addThreadToList has invalidated
  // the provisional list.
  const list = await queryClient().fetchInfiniteQuery(threadListOptions(request));
  // The response returns t2 as well, so it isn't carried over from the cache and appears once.
  expect(getListedThreadIds(list)).toEqual(["t2", "t1"]);
});

test("a tag goes to the thread and to its archive entry, once", () => {
  cacheThread("c1", sampleThread("t1", { tags: ["vip"] }));
  // Archive entries are keyed by the thread's id, not by the chat's.
  archivedChatQuery.set("t1", { id: "c1", users: [], thread: sampleThread("t1") });
  addThreadTag("c1", "t1", "refund");
  addThreadTag("c1", "t1", "refund");
  removeThreadTag("c1", "t1", "vip");
  // This thread is cached nowhere, and the last expectation checks that removing a tag doesn't
  // create an entry for it.
  removeThreadTag("c1", "unknown", "vip");
  expect(readThread("c1", "t1")?.tags).toEqual(["refund"]);
  expect(archivedChatQuery.read("t1")?.thread.tags).toEqual(["refund"]);
  expect(readThread("c1", "unknown")).toBeUndefined();
});
