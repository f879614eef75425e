/*
 * Runs the catch-ups after a start and after a reconnect against a mocked service, then checks the
 * query caches and the inbox store. Several tests answer from a queue of responses, so a later
 * answer can be seen only if the request was really made again. Where something must be on screen,
 * a query observer is subscribed, which makes the query active and thus due for an immediate
 * fetch.
 */
import { InfiniteQueryObserver } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { mockService, Refusal } from "@/testing/mock-service";
import { ME, sampleMessage, sampleSummary, sampleThread } from "@/testing/sample-chats";
import { accountQuery } from "../accounts/accounts.get";
import { ACTIVE_CHATS_REQUEST, chatListOptions, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { cacheRoutingStatus, getRoutingStatus } from "../agent-chat/routing-status/routing-status";
import { readThreadEventIds } from "../agent-chat/threads/thread-events";
import { getThreadsRequest, threadListOptions } from "../agent-chat/threads/thread-lists";
import { agentsQuery } from "../configuration/agents/agents.list";
import { groupsQuery } from "../configuration/groups/groups.list";
import { tokenInfoQuery } from "../permissions/token-info.get";
import { catchUpAfterReconnect, catchUpAfterStart } from "./catch-up";

/**
 * The controller is never aborted, so no catch-up in these tests is cut short.
 */
const { signal } = new AbortController();
const getOpenChatIds = () => getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST));
/**
 * The count equals the number of ids and no next page is named, so the list is complete after one
 * response.
 */
const listOf = (...ids: string[]) => ({ chats_summary: ids.map((id) => sampleSummary(id)), found_chats: ids.length });
const threadWith = (...ids: string[]) => ({
  threads: [sampleThread("t1", { events: ids.map((id) => sampleMessage(id)) })],
});
/**
 * The empty listener is enough: a subscribed observer fetches the thread list and keeps it active,
 * as a chat on screen does.
 */
const openChat = () =>
  new InfiniteQueryObserver(queryClient(), threadListOptions(getThreadsRequest("c1"))).subscribe(() => {});

beforeEach(() => queryClient().clear());
afterEach(() => vi.useRealTimers());

test("a page that starts without chats on screen fetches them all, so that their events are announced", async () => {
  mockService({
    // The request without a page_id gets c1 and a pointer to the second page; the one with it gets
    // c2 and no pointer, which ends the reading.
    list_chats: ({ page_id }) => ({
      chats_summary: [sampleSummary(page_id ? "c2" : "c1")],
      found_chats: 2,
      next_page_id: page_id ? undefined : "second",
    }),
  });
  await catchUpAfterStart(signal);
  expect(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))).toEqual(["c1", "c2"]);
});

test("the first log-in brings a message that the response in flight is too old to have", async () => {
  // The first response lacks e2, so e2 can come only from a second request.
  const responses = [threadWith("e1"), threadWith("e1", "e2")];
  mockService({ list_chats: listOf("c1"), list_threads: () => responses.shift() });
  openChat();
  await catchUpAfterStart(signal);
  expect(readThreadEventIds("c1", "t1")).toEqual(["e1", "e2"]);
});

test("only what has failed is repeated, until it succeeds", async () => {
  mockService({ list_threads: threadWith("e1") });
  openChat();
  // The first response has to be in before the service is mocked anew, or it would use up one of
  // the responses meant for the catch-up.
  await vi.waitFor(() => expect(readThreadEventIds("c1", "t1")).toEqual(["e1"]));

  // Only setTimeout is faked, so that the waits between attempts can be skipped while promises
  // settle as usual.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const responses = [new Refusal(500), new Refusal(500), threadWith("e1", "e2")];
  const requests = mockService({ list_chats: listOf("c1"), list_threads: () => responses.shift() });
  // Not awaited: the retries wait for a clock that moves only in the loop below.
  void catchUpAfterReconnect(signal);
  await vi.waitFor(() => {
    vi.advanceTimersByTime(2000);
    expect(readThreadEventIds("c1", "t1")).toEqual(["e1", "e2"]);
  });
  // The threads took three requests, two refused and one answered, while the chat list succeeded
  // at once and was left alone.
  expect(requests.filter(({ url }) => url.endsWith("list_chats"))).toHaveLength(1);
});

test("the rights that came with a new role during the outage are read again", async () => {
  const responses = [{ scopes: [] }, { scopes: ["accounts:manage-teammates"] }];
  mockService({ list_chats: listOf("c1"), info: () => responses.shift() });
  // Uses up the empty scopes and caches them, so the new scopes at the end prove another request.
  await tokenInfoQuery.ensure();
  await catchUpAfterReconnect(signal);
  expect(await tokenInfoQuery.ensure()).toMatchObject({ scopes: ["accounts:manage-teammates"] });
});

test("a refusal isn't repeated", async () => {
  mockService({ list_chats: listOf("c1"), list_threads: new Refusal(403) });
  openChat();
  // Returning at all is part of the check, since a 403 that was repeated until it succeeded would
  // keep this promise pending for good.
  await catchUpAfterReconnect(signal);
  expect(getOpenChatIds()).toEqual(["c1"]);
});

test("what has ended during the outage ends now", async () => {
  mockService({ list_chats: listOf("c1", "c2") });
  // This first round puts c1 and c2 on the open list. The next one compares against it, and
  // without it no chat could be missed.
  await catchUpAfterReconnect(signal);
  agentsQuery.set([ME, "eve@shop.example"]);
  cacheRoutingStatus({ agent_id: "eve@shop.example", status: "accepting_chats" });
  const peek = { author_id: "customer-1", text: "Is it", timestamp: 1, type: "customer" } as const;
  useInboxChatsStore.getState().setSneakPeek("c1", "t1", peek, "customer");

  // The chat stays open, but the mark names a thread that isn't its last one, so the mark has to
  // go too.
  useInboxChatsStore.getState().markChatAsViewed("c1", "an earlier thread");

  // The second round lacks c2 and Eve. The open ids go from c1, c2 to c1, so c2 is the difference
  // and is ended.
  mockService({ list_chats: listOf("c1"), list_agents: [{ id: ME }] });
  await catchUpAfterReconnect(signal);
  const isActive = (id: string) => chatSummaryQuery.read(id)?.last_thread_summary.active;
  expect([isActive("c1"), isActive("c2")]).toEqual([true, false]);
  expect(getRoutingStatus("eve@shop.example")).toBeUndefined();
  expect(useInboxChatsStore.getState()).toMatchObject({ sneakPeeks: {}, viewedChats: [] });
});

test("a list on screen that has grown by a page meanwhile is read to its end, so that no open chat seems to have ended", async () => {
  mockService({ list_chats: listOf("c1") });
  await catchUpAfterReconnect(signal);
  const options = { ...chatListOptions(ACTIVE_CHATS_REQUEST), enabled: true };
  // Subscribing returns the function that unsubscribes, which then runs when the test is over.
  onTestFinished(new InfiniteQueryObserver(queryClient(), options).subscribe(() => {}));
  mockService({
    // A new chat, c2, has pushed c1 to the second page. Reading just the first page would leave c1
    // out and end it as missed.
    list_chats: ({ page_id }) => ({ ...listOf(page_id ? "c1" : "c2"), next_page_id: page_id ? undefined : "second" }),
  });
  await catchUpAfterReconnect(signal);
  expect(getOpenChatIds()).toEqual(["c2", "c1"]);
  expect(chatSummaryQuery.read("c1")?.last_thread_summary.active).toBe(true);
});

test("teams and teammates are read again, and the lists after a change of the agent's teams", async () => {
  const me = { account_id: "a1", email: ME, name: "Me", roles: [], properties: {} };
  // The empty lists give the catch-up something cached to replace, and the agent starts without a
  // team.
  accountQuery.set("me", me);
  groupsQuery.set([]);
  agentsQuery.set([]);
  mockService({
    me,
    list_agents: [{ id: ME }],
    // The teams are held back until the chat list has been read without them. The queued chat can
    // then come only from the second reading, which the change of teams causes.
    list_groups: async () => {
      await vi.waitFor(() => expect(getOpenChatIds()).toEqual(["c1"]));
      return [{ id: 7, name: "Sales", agent_priorities: { [ME]: "normal" } }];
    },
    list_chats: () => (groupsQuery.read()?.length ? listOf("c1", "queued") : listOf("c1")),
  });
  await catchUpAfterReconnect(signal);
  // The service's numeric team id 7 is listed as the string "7".
  expect([groupsQuery.read(), agentsQuery.read(), getOpenChatIds()]).toEqual([["7"], [ME], ["c1", "queued"]]);
});
