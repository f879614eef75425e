/*
 * Sends pushes through the real dispatcher and checks what they leave in the chat caches, the
 * inbox store, the navigation events and the requests sent back over the socket. Most tests list
 * one open chat, c1 with thread t1, and replay pushes in an order the service may use, such as a
 * closing followed by the removal of the chat's users. The order matters, since handlers judge a
 * push by what earlier ones have cached. Caches and store are reset before each test, while the
 * navigation listeners stay for the whole file and fill shared arrays.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readOnPickService } from "@/stores/inbox-chats/read-on-pick-service";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { partOf } from "@/testing/part-of";
import { ME, sampleAgent, sampleMessage, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import type { ChatSummary, ChatUser, Thread } from "../agent-chat/chat.types";
import { archivedChatQuery } from "../agent-chat/chats/archives";
import { ACTIVE_CHATS_REQUEST, addChatsPage, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { getChatType } from "../agent-chat/chats/chat-type";
import { appendThreadEvent, readThreadEvent, readThreadEventIds } from "../agent-chat/threads/thread-events";
import { getThreadsRequest, readThreadList } from "../agent-chat/threads/thread-lists";
import { cacheThread, readThread } from "../agent-chat/threads/threads";
import { groupsQuery } from "../configuration/groups/groups.list";
import { dispatchRtmPush } from "./dispatch-rtm-push";
import { dropChatsArchivedElsewhere } from "./listed-chats";
import { notifyIncomingChat } from "./notify-incoming-chat";
import type { RtmPushes } from "./push.types";

const OTHER = "eve@shop.example";
/**
 * Takes the place of the socket's send, so tests can count and compare the requests that handlers
 * make.
 */
const send = vi.fn(async () => ({}));

vi.mock(import("../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
// The agent belongs to team 1 alone. This decides reach: access for group 1 covers the agent,
// access for group 2 doesn't.
vi.mock(import("../configuration/groups/get-user-group-ids"), () => ({ getUserGroupIds: () => ["1"] }));
vi.mock(import("../realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: () => partOf({ send }) }));
vi.mock(import("./notify-incoming-chat"), () => ({ notifyIncomingChat: vi.fn() }));
vi.mock(import("./notify-incoming-event"), () => ({ notifyIncomingEvent: vi.fn() }));

/**
 * Holds the getter, not a state, so that each call of store() sees the state after the latest
 * push.
 */
const store = useInboxChatsStore.getState;
const nextChats: string[] = [];
const visits: string[] = [];

/**
 * The action's name fixes the type of its payload, so a test can't pair a push with the wrong
 * data.
 */
const push = <Name extends keyof RtmPushes>(action: Name, payload: RtmPushes[Name]) =>
  dispatchRtmPush({ type: "push", action, payload });

/**
 * Sets up the open chat c1 with its customer first and the given agents after, hence users[1] is
 * the first agent. By default that is the current agent; an empty array leaves the chat without
 * one.
 */
function list(agents: ChatUser[] = [sampleAgent(ME)], thread: Partial<Thread> = {}): ChatSummary {
  const summary = sampleSummary("c1", {
    users: [sampleUser(), ...agents],
    access: { group_ids: [1] },
    last_thread_summary: sampleThread("t1", thread),
  });
  addChatsPage(ACTIVE_CHATS_REQUEST, { chats_summary: [summary], found_chats: 1 });
  // The thread is cached on its own as well as inside the summary, because pushes update both
  // copies. The overrides go to both, so they start out equal.
  cacheThread("c1", sampleThread("t1", thread));
  return summary;
}
const isListed = () => getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST)).includes("c1");
const getLastThread = () => chatSummaryQuery.read("c1")?.last_thread_summary;

eventBus().on(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, ({ chatId }) => nextChats.push(chatId));
eventBus().on(AppEvent.NAVIGATION.NAVIGATE, ({ path }) => visits.push(path));

beforeEach(() => {
  // Just the timeouts are faked; promises still settle without the clock being moved.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  queryClient().clear();
  useInboxChatsStore.setState(useInboxChatsStore.getInitialState());
  groupsQuery.set(["1"]);
  // Emptied in place, since the listeners above keep pushing to these same arrays.
  nextChats.length = 0;
  visits.length = 0;
  vi.mocked(notifyIncomingChat).mockClear();
  send.mockClear();
});

test("a new chat is listed, with its thread and what came before it", () => {
  // The later event arrives before its chat does. The chat's push carries e1 only, so e2 survives
  // only if the events are merged, and they must end up in the order e1, e2.
  appendThreadEvent("c1", "t1", sampleMessage("e2", { created_at: "2026-03-01T10:00:02Z" }));
  const chat = { id: "c1", users: [sampleUser()], thread: sampleThread("t1", { events: [sampleMessage("e1")] }) };
  push("incoming_chat", { chat });
  expect(isListed()).toBe(true);
  expect(readThreadList(getThreadsRequest("c1"))?.pages[0]?.threads).toEqual(["t1"]);
  expect(readThreadEventIds("c1", "t1")).toEqual(["e1", "e2"]);
  // The summary's latest message has to be e2, which the push itself didn't contain.
  expect(chatSummaryQuery.read("c1")?.last_event_per_type.message?.event.id).toBe("e2");
  expect(notifyIncomingChat).toHaveBeenCalledTimes(1);
});

test("an agent who reopens a chat has read what came before, and a teammate hasn't", () => {
  const users = [sampleUser(), sampleAgent(ME)];
  const thread = sampleThread("t1", { created_at: "2026-03-01T10:00:00Z" });
  // The same chat comes twice and only the requester differs: a teammate's reopening must send
  // nothing, the agent's own must mark the chat as seen.
  push("incoming_chat", { chat: { id: "c1", users, thread }, requester_id: OTHER });
  expect(send).not.toHaveBeenCalled();
  push("incoming_chat", { chat: { id: "c1", users, thread }, requester_id: ME });
  // The mark equals the start of the new thread, so everything before it counts as read.
  expect(chatSummaryQuery.read("c1")?.users[1]?.events_seen_up_to).toBe(thread.created_at);
  expect(send).toHaveBeenCalledOnce();
});

test("a chat that comes again after it has closed stays closed", () => {
  list();
  push("chat_deactivated", { chat_id: "c1", thread_id: "t1", user_id: ME });
  // A late repeat of t1, which still calls the thread active. Neither the summary nor the cached
  // thread may take that over.
  push("incoming_chat", { chat: { id: "c1", users: [sampleUser()], thread: sampleThread("t1") } });
  expect(getLastThread()?.active).toBe(false);
  expect(readThread("c1", "t1")?.active).toBe(false);
});

// In the second row the current agent is in the chat with visibility "agents", which makes it
// supervised although a teammate handles it.
test.each([
  ["my", [sampleAgent(ME)]],
  ["supervised", [sampleAgent(OTHER), sampleAgent(ME, { visibility: "agents" })]],
] as const)("a closed chat stays in the list %s until another tab clears it", (type, agents) => {
  // Starts the listener under test; what it returns stops it again when the test is over.
  onTestFinished(dropChatsArchivedElsewhere());
  list([...agents]);
  store().addRecentlyVisitedChat(type, "t1");
  // The mark goes while the thread is still active, and that alone must not remove an open chat.
  store().removeRecentlyVisitedChat(type, "t1");
  expect(isListed()).toBe(true);

  const thread = { chat_id: "c1", thread_id: "t1" };
  push("chat_deactivated", { ...thread, user_id: OTHER });
  // After the closing every agent is taken out of the chat. The type has to outlast this, or the
  // chat would leave the list it was in.
  for (const { id } of agents) push("user_removed_from_chat", { ...thread, user_id: id, reason: "chat_deactivated" });
  expect([isListed(), getChatType("c1")]).toEqual([true, type]);
  // The same call as before, but now the thread has ended, so the chat is dropped.
  store().removeRecentlyVisitedChat(type, "t1");
  expect(isListed()).toBe(false);
});

test("a closed thread goes to the archive with its events, and is kept current there", () => {
  list();
  // The archive copy takes its events from the cached thread, so the thread needs one before it
  // closes.
  cacheThread("c1", { ...sampleThread("t1"), events: [sampleMessage("e1")] });
  const thread = { chat_id: "c1", thread_id: "t1" };
  push("chat_deactivated", { ...thread, user_id: ME });
  const properties = { qtro2: { file_safety_confirmation: true } };
  push("event_properties_updated", { ...thread, event_id: "e1", properties });
  // Both pushes arrive after the closing and must reach the archived copy too.
  push("incoming_event", { ...thread, event: sampleMessage("e2") });
  const events = [{ id: "e1", properties }, { id: "e2" }];
  // The match is partial for fields but strict for the number of events: exactly e1 and e2, and no
  // more.
  expect(archivedChatQuery.read("t1")?.thread).toMatchObject({ active: false, events });
});

// The title prints the note as JSON, so that an empty text and a single space can be told apart.
// Both count as no note, and the mode is forgotten.
test.each([
  ["user_removed_from_chat", "", undefined],
  ["user_removed_from_chat", "Offer no ref", "note"],
  ["chat_deactivated", " ", undefined],
  ["chat_deactivated", "Offer no ref", "note"],
] as const)("after %s, a chat with the note %j comes back in the mode %s", (action, text, mode) => {
  list();
  // The draft is kept under t0 while the pushes name t1, so the handler has to find the draft by
  // its chat.
  store().markDraftInUse("c1", "t0");
  store().setEditorMode("t0", "note");
  store().setDraftMessage("t0", text);
  push(action, { chat_id: "c1", thread_id: "t1", user_id: ME });
  expect(store().getEditorMode("t0")).toBe(mode);
});

test("the URL follows the chat on screen to its new thread or list, but not when it was transferred", () => {
  // The code under test reads the address from location. The search has to survive the move to t2,
  // and the expected path comes without the leading "/app".
  vi.stubGlobal("location", new URL("http://localhost:4780/app/inbox/chats/all/c1/t1?q=ann"));
  list([sampleAgent(ME)], { active: false });
  store().setCurrentlyDisplayedChat("c1", "my");
  const chat = { id: "c1", users: [sampleUser(), sampleAgent(ME)], thread: sampleThread("t2") };
  push("incoming_chat", { chat });
  expect(visits).toEqual(["/inbox/chats/all/c1/t2?q=ann"]);

  vi.stubGlobal("location", new URL("http://localhost:4780/app/inbox/chats/my/c1/t2"));
  // The chat now belongs to a teammate, so it no longer fits the list "my" in the URL.
  const given = { ...chat, users: [sampleUser(), sampleAgent(OTHER)] };
  // The agent gave the chat away, so the screen stays put and the number of visits remains one.
  push("incoming_chat", { chat: given, transferred_from: { agent_ids: [ME] }, requester_id: ME });
  expect(visits).toHaveLength(1);
  // The same chat without the transfer does move the URL, this time to another list, with the
  // thread unchanged.
  push("incoming_chat", { chat: given });
  expect(visits[1]).toBe("/inbox/chats/all/c1/t2");
});

// Both closers are users of the chat, but only an agent's closing removes the pin. For customer-1
// the routing is kept as it was, so pinned stays true.
test.each([
  ["an agent", OTHER, false],
  ["its customer", "customer-1", true],
])("a chat closed by %s: pinned is %s", (_, user_id, pinned) => {
  list([sampleAgent(OTHER)], { properties: { routing: { pinned: true } } });
  push("chat_deactivated", { chat_id: "c1", thread_id: "t1", user_id });
  expect(getLastThread()).toMatchObject({ active: false, properties: { routing: { pinned } } });
});

// The columns are the title, the agents, whether the chat is on screen, whether it stays listed
// and its type. The last two rows differ only in being on screen, which is what keeps a teammate's
// closed chat.
test.each<[string, ChatUser[], boolean, boolean, string]>([
  ["the agent's own chat stays where it was", [sampleAgent(ME)], false, true, "my"],
  [
    "a supervised chat, too",
    [sampleAgent(OTHER), sampleAgent(ME, { visibility: "agents" })],
    false,
    true,
    "supervised",
  ],
  ["a teammate's chat leaves", [sampleAgent(OTHER)], false, false, "other"],
  ["a teammate's chat on screen waits", [sampleAgent(OTHER)], true, true, "other"],
])("after its end %s", (_, agents, isDisplayed, staysListed, type) => {
  list(agents);
  if (isDisplayed) store().setCurrentlyDisplayedChat("c1", "other");
  push("chat_deactivated", { chat_id: "c1", thread_id: "t1", user_id: OTHER });
  // The removals come after the closing, as separate pushes without a reason, and must not undo
  // where the closing has put the chat.
  for (const { id } of agents) {
    push("user_removed_from_chat", { chat_id: "c1", thread_id: "t1", user_id: id });
  }
  expect(isListed()).toBe(staysListed);
  // The agent is no longer among the chat's active users by now, yet the chat still counts as
  // their own.
  if (staysListed && type === "my") expect(getChatType("c1")).toBe("my");
});

test("a teammate's chat whose users are removed on closing is dropped for the next one", () => {
  // Without a dialog, where the agent would have given the chat away themselves.
  vi.stubGlobal("document", { querySelector: () => null });
  list([sampleAgent(OTHER)]);
  store().setCurrentlyDisplayedChat("c1", "other");
  // No chat_deactivated push comes first here; the reason alone tells that the chat has ended.
  push("user_removed_from_chat", { chat_id: "c1", thread_id: "t1", user_id: OTHER, reason: "chat_deactivated" });
  expect(isListed()).toBe(false);
  expect(store().currentlyDisplayedChat).toBeNull();
  // The move to the next chat waits for a timer, so nothing is recorded until the clock advances
  // by a millisecond. The event carries the id of the chat that was left.
  expect(nextChats).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(nextChats).toEqual(["c1"]);
});

test("a picked chat becomes the agent's own, with what the agent had read of it", async () => {
  list([]);
  store().setCurrentlyDisplayedChat("c1", "queued");
  // What was read before the pick is held back, and is sent once the agent has been added to the
  // chat.
  readOnPickService().markPending("c1", "2026-03-01T10:00:00Z");
  const payload = { chat_id: "c1", thread_id: "t1", user: sampleAgent(ME) };
  push("user_added_to_chat", payload);
  // The push is repeated on purpose: the pending mark may be sent only once, as the single call
  // expected below shows.
  push("user_added_to_chat", payload);
  expect(getChatType("c1")).toBe("my");
  expect(store().currentlyDisplayedChat).toEqual({ chatId: "c1", type: "my" });
  expect(send.mock.calls).toEqual([
    ["mark_events_as_seen", { chat_id: "c1", seen_up_to: "2026-03-01T10:00:00Z" }, { enableRetry: true }],
  ]);
});

test("a viewed chat is new again once somebody has taken it, or the customer has begun another thread", () => {
  const summary = list([]);
  store().markChatAsViewed("c1", "t1");
  // A mark on another chat, which has to survive when the one on c1 is cleared.
  store().markChatAsViewed("further down in the list", "t0");
  push("user_added_to_chat", { chat_id: "c1", thread_id: "t1", user: sampleAgent(OTHER) });
  expect(store().viewedChats).toEqual(["further down in the list"]);

  // A pushed chat carries its thread directly, so the two fields that only a summary has are taken
  // out. The customer is its only user, so nobody has taken it.
  const { last_thread_summary: thread, last_event_per_type: _, ...chat } = { ...summary, users: [sampleUser()] };
  // In each round the push comes first, then the check, then a new mark. The first t2 finds no
  // mark, the second finds the mark for t2 and keeps it, and t3 clears it because the thread is
  // another.
  for (const [threadId, viewed] of [
    ["t2", false],
    ["t2", true],
    ["t3", false],
  ] as const) {
    push("incoming_chat", { chat: { ...chat, thread: { ...thread, id: threadId, events: [] } } });
    expect(store().viewedChats.includes("c1")).toBe(viewed);
    store().markChatAsViewed("c1", threadId);
  }
});

test("a chat transferred to another team is removed, unless the agent is in it", () => {
  list();
  // Group 2 isn't the agent's, but the agent is still a user of the chat, which keeps it within
  // reach.
  push("chat_access_updated", { id: "c1", access: { group_ids: [2] } });
  expect(isListed()).toBe(true);
  // With the agent gone as well, neither team nor membership is left, so the chat goes.
  push("user_removed_from_chat", { chat_id: "c1", thread_id: "t1", user_id: ME, reason: "transferred" });
  expect(isListed()).toBe(false);
  // The service keeps sending pushes for the chat.
  push("incoming_event", { chat_id: "c1", thread_id: "t1", event: sampleMessage("e1") });
  expect(isListed()).toBe(false);
});

test("the other thread pushes update their caches", () => {
  list([sampleAgent(ME)], { queue: { position: 3, wait_time: 90, queued_at: "" } });
  // The event starts with a property of its own, so that the later update can be seen to merge and
  // not to replace.
  appendThreadEvent("c1", "t1", sampleMessage("e1", { properties: { translation: { target_message: "Hi" } } }));
  const thread = { chat_id: "c1", thread_id: "t1" };
  push("thread_tagged", { ...thread, tag: "refund" });
  push("thread_tagged", { ...thread, tag: "angry" });
  push("thread_untagged", { ...thread, tag: "angry" });
  expect(readThread("c1", "t1")?.tags).toEqual(["refund"]);

  push("thread_properties_updated", { ...thread, properties: { rating: { score: 1, comment: "Nice" } } });
  // A deletion lists the keys to remove under each namespace, so the comment goes and the score of
  // 1 stays.
  push("thread_properties_deleted", { ...thread, properties: { rating: ["comment"] } });
  expect(getLastThread()?.properties).toEqual({ rating: { score: 1 } });

  push("event_properties_updated", {
    ...thread,
    event_id: "e1",
    properties: { qtro2: { file_safety_confirmation: true } },
  });
  expect(readThreadEvent("c1", "t1", "e1")?.properties).toEqual({
    translation: { target_message: "Hi" },
    qtro2: { file_safety_confirmation: true },
  });

  push("event_properties_deleted", { ...thread, event_id: "e1", properties: { translation: ["target_message"] } });
  // Deleting the last key leaves an empty namespace behind, not an absent one.
  expect(readThreadEvent("c1", "t1", "e1")?.properties?.translation).toEqual({});

  // This payload is an array, one entry per thread. It has no queued_at, so the cached one must be
  // kept beside the new position and wait time.
  push("queue_positions_updated", [{ ...thread, queue: { position: 1, wait_time: 30 } }]);
  expect(getLastThread()?.queue).toEqual({ position: 1, wait_time: 30, queued_at: "" });

  push("events_marked_as_seen", { chat_id: "c1", user_id: ME, seen_up_to: "2026-03-01T10:00:05Z" });
  // Pushes may come out of order. The mark one second older must not turn read events back into
  // unread ones.
  push("events_marked_as_seen", { chat_id: "c1", user_id: ME, seen_up_to: "2026-03-01T10:00:04Z" });
  expect(chatSummaryQuery.read("c1")?.users[1]?.events_seen_up_to).toBe("2026-03-01T10:00:05Z");
});

test("supervisors see what the agent types, until that agent leaves the chat", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  list();
  const content = { agent_message_sneak_peek: true, is_typing: true, thread_id: "t1", message: "Let me" } as const;
  // A multicast names a thread but no chat, so the chat is looked up by t1. For an unknown thread
  // the preview is skipped with a warning.
  push("incoming_multicast", { author_id: OTHER, content });
  expect(store().getSneakPeek("c1", "t1", "agent")).toMatchObject({ author_id: OTHER, text: "Let me" });
  push("incoming_multicast", { author_id: OTHER, content: { ...content, thread_id: "unknown" } });
  expect(console.warn).toHaveBeenCalledWith(
    "Could not find chat_id for thread_id: unknown. Sneak peek will be skipped.",
  );

  const typing_indicator = { author_id: OTHER, visibility: "all", timestamp: 1, is_typing: true } as const;
  push("incoming_typing_indicator", { chat_id: "c1", thread_id: "t1", typing_indicator });
  // The current agent leaves first, and the indicator stays because somebody else is typing. Only
  // the typist's own removal clears the indicator and the preview.
  push("user_removed_from_chat", { chat_id: "c1", thread_id: "t1", user_id: ME });
  expect(store().getIncomingTypingIndicator("c1", "t1")).toBeDefined();
  push("user_removed_from_chat", { chat_id: "c1", thread_id: "t1", user_id: OTHER });
  expect(store().getIncomingTypingIndicator("c1", "t1")).toBeUndefined();
  expect(store().getSneakPeek("c1", "t1", "agent")).toBeUndefined();
});

test("of an endless text that a customer is typing, only the beginning is shown", () => {
  // The pair is two characters long, so the text has 100,000 and the expected 2500 pairs are its
  // first 5000. The limit thus counts characters, not bytes, of which the second letter needs more
  // than one.
  const sneak_peek = { author_id: "customer-1", text: "aא".repeat(50_000), timestamp: 1 };
  push("incoming_sneak_peek", { chat_id: "c1", thread_id: "t1", sneak_peek });
  expect(store().getSneakPeek("c1", "t1", "customer")?.text).toBe("aא".repeat(2500));
});

test("a typing indicator expires without a stop signal", () => {
  const typing_indicator = { author_id: "customer-1", visibility: "all", timestamp: 1, is_typing: true } as const;
  push("incoming_typing_indicator", { chat_id: "c1", thread_id: "t1", typing_indicator });
  expect(store().getIncomingTypingIndicator("c1", "t1")).toBeDefined();
  // No push with is_typing false is sent; the clock alone ends the indicator.
  vi.advanceTimersByTime(15_000);
  expect(store().getIncomingTypingIndicator("c1", "t1")).toBeUndefined();
});

test("a finished thread summary never leaves its thread waiting, wherever the agent is by then", () => {
  const thread = { chat_id: "c1", thread_id: "t1" };
  // Begins as if a summary had been requested, so the error has to end the loading state as well
  // as record the failure.
  store().setThreadSummaryGenerationState("t1", { loading: true });
  push("thread_summary_set", { ...thread, summary: { status: "error" } });
  expect(store().getThreadSummaryGenerationState("t1")).toEqual({ loading: false, error: true, completed: false });

  const scroll = vi.fn();
  store().registerFeedScroll("c1", { scrollToTop: scroll, scrollToBottom: vi.fn() });
  // The thread is open in the archive this time, not in a list of open chats, and its feed must
  // still scroll to the top.
  vi.stubGlobal("location", new URL("http://localhost:4780/app/inbox/chats/archive/c1/t1"));
  push("thread_summary_set", { ...thread, summary: { status: "ok" } });
  expect(store().getThreadSummaryGenerationState("t1")).toEqual({ loading: false, error: false, completed: true });
  // The feed was registered after the failed push, so the one call belongs to the successful
  // summary.
  expect(scroll).toHaveBeenCalledTimes(1);
});

test("an unknown push only logs a warning, and a malformed one doesn't stop the others", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
  const report = vi.spyOn(errorMonitoring, "captureException");
  dispatchRtmPush({ type: "push", action: "next_years_push", payload: {} });
  expect(warn).toHaveBeenCalledWith("Unhandled push action: next_years_push");
  // Reading from a null payload throws, and the dispatcher has to catch it, or the next push would
  // never be handled.
  dispatchRtmPush({ type: "push", action: "incoming_event", payload: null });
  dispatchRtmPush({ type: "push", action: "agent_disconnected", payload: { reason: "tired" } });
  // Yields once, so that reports made in a microtask are in before the calls are compared.
  await Promise.resolve();
  // The text of the TypeError depends on the engine, so only its name is checked. The order shows
  // that the second failure was handled after the first.
  expect(report.mock.calls.map(([error]) => String(error))).toEqual([
    expect.stringContaining("TypeError"),
    "Error: Unknown agent_disconnected reason: tired",
  ]);
});
