/*
 * Tests when cached events are let go and when they must stay. The helpers fill the real query
 * cache from a mocked service, with each chat holding one thread of 150 events, and the tests then
 * count what is left. The chat store supplies the chat on display and the history of visited
 * threads. Both the cache and the store are shared, so they are reset before each test.
 */
import { QueryObserver, skipToken } from "@tanstack/react-query";
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { mockService } from "@/testing/mock-service";
import { sampleMessage, sampleSummary, sampleThread } from "@/testing/sample-chats";
import { archivedChatQuery } from "../chats/archives";
import { ACTIVE_CHATS_REQUEST, addChatsPage } from "../chats/chat-lists";
import { chatsKeys } from "../chats/chats.keys";
import { releaseChatsWhenLeft, releaseClosedChats, trimUnopenedThread } from "./release-events";
import { readThreadEvents } from "./thread-events";
import { getThreadsRequest, threadListOptions } from "./thread-lists";

const store = useInboxChatsStore.getState;
/**
 * More than the 100 that trimming keeps, so a wrongly trimmed thread would show up in the count.
 */
const events = Array.from({ length: 150 }, (_, at) => sampleMessage(`e${at}`));
const countEvents = (chatId: string) => readThreadEvents(chatId, "t1").length;
const open = (chatId: string) => queryClient().fetchInfiniteQuery(threadListOptions(getThreadsRequest(chatId)));

async function listAndOpen(chatId: string, active: boolean): Promise<void> {
  const summary = sampleSummary(chatId, { last_thread_summary: sampleThread("t1", { active }) });
  addChatsPage(ACTIVE_CHATS_REQUEST, { chats_summary: [summary], found_chats: 1 });
  await open(chatId);
}

beforeEach(() => {
  queryClient().clear();
  useInboxChatsStore.setState(useInboxChatsStore.getInitialState());
  // Every chat gets the same thread id, `t1`, so the chats differ only in their own ids.
  mockService({ list_threads: { threads: [sampleThread("t1", { events })], found_threads: 1 } });
});

test("a thread that has been opened isn't trimmed", async () => {
  // Opening leaves a fresh thread list in the cache, which is what makes trimming return early.
  await open("c1");
  trimUnopenedThread("c1", "t1");
  expect(countEvents("c1")).toBe(150);
});

test("closed and unlisted chats that are off screen lose their events until they are opened again", async () => {
  await listAndOpen("open", true);
  for (const chatId of ["closed", "displayed", "observed"]) await listAndOpen(chatId, false);
  // Opened but never added to the list of active chats, so it has no listing to keep it.
  await open("unlisted");
  // A second copy of the closed chat's events, in the archive's cache. No archive list contains
  // it, so it has to go along with the thread.
  archivedChatQuery.set("t1", { id: "closed", users: [], thread: sampleThread("t1", { events }) });
  store().setCurrentlyDisplayedChat("displayed", "my");
  const queryKey = chatsKeys.getThreadEvents("observed", "t1");
  // The observer marks the query as in use, as a mounted component would; `skipToken` keeps it
  // from fetching.
  new QueryObserver(queryClient(), { queryKey, queryFn: skipToken }).subscribe(() => {});

  releaseClosedChats();
  // Only `open` is kept for being active. `displayed` and `observed` are closed, but one is the
  // chat on display and the other has an observer.
  expect(["open", "displayed", "observed", "closed", "unlisted"].map(countEvents)).toEqual([150, 150, 150, 0, 0]);
  expect(archivedChatQuery.read("t1")).toBeUndefined();
  // Opening the chat again must fetch its events anew, so releasing them loses nothing for good.
  await open("closed");
  expect(countEvents("closed")).toBe(150);
});

test("a closed chat is released once the agent has left it", async () => {
  await listAndOpen("c1", false);
  const stop = releaseChatsWhenLeft();
  store().setCurrentlyDisplayedChat("c1", "my");
  // Moving on to another chat is what triggers the release; `c1` was still on display until then.
  store().setCurrentlyDisplayedChat("c2", "my");
  // The release is throttled to the trailing edge of one second, so the count drops only after a
  // delay.
  await vi.waitFor(() => expect(countEvents("c1")).toBe(0), 3000);
  // Ends the store subscription so that it doesn't react to later tests.
  stop();
});

test("only the newest visited threads are remembered", () => {
  for (let count = 1; count <= 250; count++) store().addRecentlyVisitedChat("my", `t${count}`);
  const { my = [] } = store().recentlyVisitedChats;
  // Of 250 visits the oldest 50 are dropped, and the latest stands at the end.
  expect([my.length, my.at(-1)]).toEqual([200, "t250"]);
});
