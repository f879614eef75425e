/*
 * Runs the incoming_event handler against the real query cache and inbox store, and checks what
 * one push changes in both. The service, the agent's email and the notifier are mocked. Each test
 * starts with chat c1 cached and nothing else; tests about unknown chats clear the cache again.
 * The helpers work on thread c1-t1, so a test states only the event and its request id.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { isFreshQuery } from "@/foundation/query/single-query";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { mockService, Refusal } from "@/testing/mock-service";
import { ME, sampleMessage, sampleSummary, sampleThread } from "@/testing/sample-chats";
import type { ChatEvent } from "../agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { readThreadEventIds, setThreadEvents } from "../agent-chat/threads/thread-events";
import { customerBansQuery } from "../configuration/customer-bans.get";
import { customerBansKeys } from "../configuration/customer-bans.keys";
import { handleIncomingEvent } from "./incoming-event";
import { notifyIncomingEvent } from "./notify-incoming-event";

vi.mock(import("../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
vi.mock(import("./notify-incoming-event"), () => ({ notifyIncomingEvent: vi.fn() }));

/**
 * This is the getter itself, so each store() call reads the current state and not a snapshot from
 * the start.
 */
const store = useInboxChatsStore.getState;
const report = vi.spyOn(errorMonitoring, "captureException");

/**
 * The request id is optional, as a push for somebody else's message carries none of this tab's
 * ids.
 */
const receive = (event: ChatEvent, request_id?: string) =>
  handleIncomingEvent({
    type: "push",
    action: "incoming_event",
    request_id,
    payload: { chat_id: "c1", thread_id: "c1-t1", event },
  });

/**
 * Returns what the store gives back for the new entry, which updatePendingEvent takes as its id.
 */
const addPending = (text: string, requestId: string) =>
  store().addPendingEvent("c1", "c1-t1", { chatId: "c1", text, requestId, visibility: "all" });
const getPending = () =>
  store()
    .getPendingEvents("c1", "c1-t1")
    ?.map((entry) => entry.payload.text);

beforeEach(() => {
  queryClient().clear();
  useInboxChatsStore.setState(useInboxChatsStore.getInitialState());
  report.mockClear();
  // Fetching a chat is refused unless a test mocks get_chat itself, so an unknown chat stays
  // unknown.
  mockService({ get_chat: new Refusal(403) });
  chatSummaryQuery.set("c1", sampleSummary("c1"));
});

test("a message joins its thread and its chat's summary, and lists the chat", () => {
  receive(sampleMessage("e1"));
  expect(readThreadEventIds("c1", "c1-t1")).toEqual(["e1"]);
  expect(chatSummaryQuery.read("c1")?.last_event_per_type.message?.event.id).toBe("e1");
  expect(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))).toEqual(["c1"]);
});

test("a message that arrives twice, or was already in a response, shows once", () => {
  // e1 stands for a message that a response brought before its push; e2 is pushed twice. Both must
  // end up in the thread once.
  setThreadEvents("c1", "c1-t1", [sampleMessage("e1")]);
  receive(sampleMessage("e1"));
  receive(sampleMessage("e2"));
  receive(sampleMessage("e2"));
  expect(readThreadEventIds("c1", "c1-t1")).toEqual(["e1", "e2"]);
});

test("a late message doesn't become the newest", () => {
  receive(sampleMessage("first", { created_at: "2026-03-01T10:00:00Z" }));
  receive(sampleMessage("new", { created_at: "2026-03-01T10:00:02Z" }));
  // "old" arrives last but was created between the other two. It belongs in the middle of the
  // thread and must not replace "new" in the summary.
  receive(sampleMessage("old", { created_at: "2026-03-01T10:00:01Z" }));
  expect(readThreadEventIds("c1", "c1-t1")).toEqual(["first", "old", "new"]);
  expect(chatSummaryQuery.read("c1")?.last_event_per_type.message?.event.id).toBe("new");
});

test.each([
  ["customer", "customer-1", "agent"],
  ["agent", "another@shop.example", "customer"],
] as const)("a message ends the typing of the %s who has sent it, and of nobody else", (type, author_id, other) => {
  store().setIncomingTypingIndicator("c1", "c1-t1", { author_id, is_typing: true });
  store().setSneakPeek("c1", "c1-t1", { author_id, text: "Hel", timestamp: 1, type }, type);
  // The other kind of author has a sneak peek too, which has to survive both messages below.
  store().setSneakPeek("c1", "c1-t1", { author_id: "somebody else", text: "Yes", timestamp: 1, type: other }, other);
  // A message by somebody who isn't typing must leave the indicator alone.
  receive(sampleMessage("e1", { author_id: "a third" }));
  expect(store().getIncomingTypingIndicator("c1", "c1-t1")).toBeDefined();
  receive(sampleMessage("e2", { author_id }));
  expect(store().getIncomingTypingIndicator("c1", "c1-t1")).toBeUndefined();
  expect(store().getAllSneakPeeks("c1", "c1-t1")).toEqual({ [other]: expect.objectContaining({ text: "Yes" }) });
});

test("only a customer who isn't banned any more can write, so the bans are read again", async () => {
  // The expiry date lies far ahead, so the ban can't drop out because it has run out.
  const ban = { ip: "1.1.1.1", customer_id: "customer-1", created_at: "", expires_at: "2999-01-01", agent_id: ME };
  customerBansQuery.set(undefined, [{ ...ban, customer_id: "another" }]);
  // The cached ban is for another customer, so this message says nothing about it and the list
  // stays fresh. With the author's own ban cached, the next message makes the list stale.
  receive(sampleMessage("e1", { author_id: "customer-1" }));
  expect(isFreshQuery(customerBansKeys.list)).toBe(true);
  customerBansQuery.set(undefined, [ban]);
  receive(sampleMessage("e2", { author_id: "customer-1" }));
  expect(isFreshQuery(customerBansKeys.list)).toBe(false);
});

test("the agent's own message clears its pending entry, even one marked as not sent", () => {
  addPending("Hello", "r1");
  const id = addPending("Late", "r2");
  store().updatePendingEvent("c1", "c1-t1", id, { status: "error" });
  addPending("Other", "r3");
  // The entries are confirmed out of order. r2 goes although it was marked as an error, while r1
  // before it and r3 after it stay, and nothing is reported. Confirming r1 afterwards removes that
  // one only, and brings the single report.
  receive(sampleMessage("e2", { author_id: ME, text: "Late" }), "r2");
  expect(getPending()).toEqual(["Hello", "Other"]);
  expect(report).not.toHaveBeenCalled();
  receive(sampleMessage("e1", { author_id: ME, text: "Hello" }), "r1");
  expect(getPending()).toEqual(["Other"]);
  expect(report).toHaveBeenCalledTimes(1);
});

test("the same text under another request id clears what has arrived meanwhile", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  setThreadEvents("c1", "c1-t1", [sampleMessage("e1")]);
  addPending("Hello", "r1");
  addPending("Other", "r2");
  // r9 belongs to no pending entry, so only the text can match: "Hello" goes and "Other" stays.
  receive(sampleMessage("e2", { author_id: ME, text: "Hello" }), "r9");
  expect(getPending()).toEqual(["Other"]);
});

test("a message of a chat that isn't known is kept and reported, a system message only kept", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  // Clearing the cache drops the summary set before the test, which makes c1 an unknown chat.
  queryClient().clear();
  receive({ id: "s1", type: "system_message", created_at: "", text: "", system_message_type: "agent_left" });
  expect(report).not.toHaveBeenCalled();
  receive(sampleMessage("e1"));
  expect(report.mock.calls[0]?.[0]).toEqual(new Error("Chat summary not found for chat_id: c1, thread_id: c1-t1"));
  // Events are stored before the summary is looked up, so both are kept although the chat is
  // missing.
  expect(readThreadEventIds("c1", "c1-t1")).toEqual(["s1", "e1"]);
});

test("a failed message goes when another tab has sent it, and stays when a later one says the same", () => {
  setThreadEvents("c1", "c1-t1", [sampleMessage("e1")]);
  store().updatePendingEvent("c1", "c1-t1", addPending("yes", "r1"), { status: "error" });
  // The text is the same but custom_id names another request, so the failed entry has to stay,
  // even after the outdated ones are cleared.
  receive(sampleMessage("e2", { author_id: ME, text: "yes", custom_id: "r2" }));
  store().clearOutdatedPendingEvents();
  expect(getPending()).toEqual(["yes"]);
  // Here custom_id is that of the failed entry, which is how a message sent from another tab is
  // recognised.
  receive(sampleMessage("e3", { author_id: ME, text: "yes", custom_id: "r1" }));
  expect(getPending()).toBeUndefined();
});

test("a message for an unknown chat fetches and lists the chat, also after a failure", async () => {
  queryClient().clear();
  vi.spyOn(Math, "random").mockReturnValue(0);
  vi.mocked(notifyIncomingEvent).mockClear();
  // The first answer is a failure and the second is the chat, so success needs exactly one retry.
  const responses = [new Refusal(500), { id: "c9", users: [], thread: sampleThread("t9") }];
  const requests = mockService({ get_chat: () => responses.shift() });
  for (const id of ["e1", "e2"]) {
    const payload = { chat_id: "c9", thread_id: "t9", event: sampleMessage(id) };
    handleIncomingEvent({ type: "push", action: "incoming_event", payload });
  }
  // The retry waits in real time, hence the limit of three seconds.
  await vi.waitFor(() => expect(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))).toEqual(["c9"]), 3000);
  // Two pushes, one failure and one success make two requests, because both events share the fetch
  // that is running for c9. Separate fetches would ask more often.
  expect(requests).toHaveLength(2);
  expect(notifyIncomingEvent).toHaveBeenCalledWith(expect.objectContaining({ chatId: "c9" }));
});

test("an unopened thread keeps its newest 100 events", () => {
  for (let count = 1; count <= 150; count++) receive(sampleMessage(`e${count}`));
  const ids = readThreadEventIds("c1", "c1-t1");
  // The events beyond 100 go from the old end: 150 less 100 drops e1 to e50, so e51 is the first
  // one left.
  expect([ids.length, ids[0], ids.at(-1)]).toEqual([100, "e51", "e150"]);
});
