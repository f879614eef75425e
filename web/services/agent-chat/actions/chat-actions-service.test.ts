/*
 * Runs the chat actions against a mocked socket and the real query cache and inbox store. The
 * tests check which actions a chat allows, what is sent and in which order, and what happens to
 * the lists. Several let the request fail and mock the chat that is fetched afterwards, since that
 * chat decides whether the action is reported as failed or as done. Cache, store and socket mock
 * are shared, so they are reset before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { partOf } from "@/testing/part-of";
import { ME, sampleAgent, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { AgentChatApiError } from "../agent-chat-api.error";
import { ACTIVE_CHATS_REQUEST, addChatsPage, readChatList } from "../chats/chat-lists";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { runInChatOrder } from "../sending/run-in-chat-order";
import { chatActionsService } from "./chat-actions-service";

/**
 * Vitest lifts vi.mock above the imports; vi.hoisted lifts the function that its factory uses
 * along with it.
 */
const send = vi.hoisted(() => vi.fn());
// The same address as in `sampleAgent(ME)`, so that the agent in the samples counts as the
// signed-in one.
vi.mock(import("../../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
vi.mock(import("../../configuration/groups/get-user-group-ids"), () => ({ getUserGroupIds: () => ["1"] }));
vi.mock(import("../../realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: () => partOf({ send }) }));

const PINNED = { routing: { pinned: true } };
/**
 * An open chat with the signed-in agent as its assignee. The argument overrides fields of its
 * thread "t1".
 */
const mine = (thread = {}) =>
  sampleSummary("c1", { users: [sampleUser(), sampleAgent(ME)], last_thread_summary: sampleThread("t1", thread) });

beforeEach(() => {
  queryClient().clear();
  // Drops a rejection left by an earlier test; by default a request succeeds with an empty
  // response.
  send.mockReset().mockResolvedValue({});
  useInboxChatsStore.setState({ recentlyVisitedChats: {} });
});

/**
 * Asks about five of the actions only. An open chat of the agent's own also allows "transfer",
 * which doesn't show up in these results.
 */
const allows = (chat: ReturnType<typeof mine>) =>
  (["archiveAndRemove", "close", "pickFromQueue", "assignToMe", "stopSupervising"] as const).filter((name) =>
    chatActionsService().getState(chat).isActionAllowed(name),
  );

test("an agent's own chat can be closed, and archived once it is over", () => {
  expect(allows(mine())).toEqual(["close"]);
  useInboxChatsStore.setState({ recentlyVisitedChats: { my: ["t1"] } });
  expect(allows(mine({ active: false }))).toEqual(["archiveAndRemove"]);
});

test.each(["close", "transfer"] as const)("%s waits for the agent's own message", async (name) => {
  chatSummaryQuery.set("c1", mine());
  // Holds the chat's place in the order: the message stays unfinished until the test calls
  // `finish`.
  let finish = () => {};
  const message = runInChatOrder("c1", () => new Promise<void>((resolve) => (finish = resolve)));
  // Not awaited, because the action can't settle before `finish` is called.
  void chatActionsService()
    .getState("c1")
    .performAction(name, { target: { type: "group", ids: [2] } });
  // A full turn of the event loop lets the action get as far as it can, so a request missing after
  // it is really held back and not just late.
  await new Promise((next) => setTimeout(next));
  expect(send).not.toHaveBeenCalled();
  finish();
  await message;
  // The request follows the message some microtasks later, hence the polling. Being the first
  // call, it also shows that nothing else was sent ahead of it.
  await expect.poll(() => send.mock.calls[0]?.[0]).toMatch(/^(deactivate|transfer)_chat$/);
});

test("archiving unpins a waiting chat and removes it from the lists", async () => {
  useInboxChatsStore.setState({ recentlyVisitedChats: { my: ["t1"] } });
  // Feeds both the list and the single summary, which `getState("c1")` reads by id.
  addChatsPage(ACTIVE_CHATS_REQUEST, {
    chats_summary: [mine({ active: false, properties: PINNED })],
    found_chats: 1,
  });
  expect(await chatActionsService().getState("c1").performAction("archiveAndRemove")).toEqual({ error: null });
  // Exactly one request: the thread is already closed, so no deactivate_chat is sent.
  expect(send.mock.calls).toEqual([
    ["update_chat_properties", { id: "c1", properties: { routing: { pinned: false } } }, { enableRetry: true }],
  ]);
  expect(readChatList(ACTIVE_CHATS_REQUEST)?.pages[0]?.chats_summary).toEqual([]);
  expect(useInboxChatsStore.getState().recentlyVisitedChats.my).toEqual([]);
});

// archiveChat touches the lists only after its request has succeeded, so a rejection must leave
// them as they were.
test("keeps a chat on its list when the service refuses to end it", async () => {
  addChatsPage(ACTIVE_CHATS_REQUEST, {
    chats_summary: [
      sampleSummary("c1", {
        last_thread_summary: sampleThread("t1", { properties: { routing: { pinned: true, continuous: true } } }),
      }),
    ],
    found_chats: 1,
  });
  const refusal = new Error("no");
  send.mockRejectedValue(refusal);
  expect(await chatActionsService().getState("c1").performAction("archiveAndRemove")).toEqual({ error: refusal });
  // The cached list holds ids, not summaries.
  expect(readChatList(ACTIVE_CHATS_REQUEST)?.pages[0]?.chats_summary).toEqual(["c1"]);
});

test("a transfer without a response is believed to have failed only if the chat is still the agent's", async () => {
  const chat = mine();
  const transfer = () =>
    chatActionsService()
      .getState(chat)
      .performAction("transfer", { target: { type: "agent", ids: ["tom"] } });
  const failure = new Error("Timeout");
  send.mockRejectedValue(failure);
  const fetchChat = vi.spyOn(chatSummaryQuery, "fetch").mockResolvedValue(chat);
  // The fetched chat still has ME as its assignee and not "tom", so the timeout is reported.
  expect(await transfer()).toEqual({ error: failure });
  // Now "tom" is the assignee, so the transfer counts as done. The chat isn't in the cache, so
  // waitForChat returns at once instead of waiting for a push.
  fetchChat.mockResolvedValue({ ...chat, users: [sampleAgent("tom")] });
  expect(await transfer()).toEqual({ error: null });
});

test("picking a chat from the queue has succeeded only if it is the agent's", async () => {
  const queue = { position: 1, wait_time: 60, queued_at: "" };
  const chat = sampleSummary("c1", { last_thread_summary: sampleThread("t1", { queue }) });
  const pick = () => chatActionsService().getState(chat).performAction("pickFromQueue");
  const refusal = new AgentChatApiError("Not a member", { status: 403, type: "http" });
  send.mockRejectedValue(refusal);
  // When the lookup fails as well, joining can't be confirmed and the refusal stands. In
  // findEffect, by contrast, a failed lookup can count as success.
  const fetchChat = vi.spyOn(chatSummaryQuery, "fetch").mockRejectedValue(refusal);
  expect(await pick()).toEqual({ error: refusal });
  // A colleague was faster: the chat has an assignee, but another one.
  fetchChat.mockResolvedValue({ ...chat, users: [sampleAgent("tom")] });
  expect(await pick()).toEqual({ error: refusal });
  fetchChat.mockResolvedValue(mine());
  expect(await pick()).toEqual({ error: null });
});

// The chat is closed as thread "t1". Either that thread is no longer active, or the newest one has
// another id, such as "t2"; with the same id and still active, the close has failed.
test.each([
  ["has closed", { active: false }, true],
  ["was opened again by its customer", { id: "t2" }, true],
  ["goes on", {}, false],
])("closing a chat without a response has succeeded if the chat %s", async (_, thread, isClosed) => {
  const failure = new Error("Timeout");
  send.mockRejectedValue(failure);
  vi.spyOn(chatSummaryQuery, "fetch").mockResolvedValue(mine(thread));
  const { error } = await chatActionsService().getState(mine()).performAction("close");
  expect(error).toBe(isClosed ? null : failure);
});

// "c9" isn't cached, so its type is unknown and the error has none. The second chat is known to be
// "my", a type without an "assignToMe" entry.
test("says why an action didn't run", async () => {
  expect(await chatActionsService().getState("c9").performAction("close")).toEqual({
    error: { reason: "chat-not-found", action: "close", chatId: "c9" },
  });
  expect(await chatActionsService().getState(mine()).performAction("assignToMe")).toEqual({
    error: { reason: "not-allowed", action: "assignToMe", chatId: "c1", chatType: "my" },
  });
});
