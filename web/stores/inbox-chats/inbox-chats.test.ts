/*
 * Exercises the combined inbox store, mostly through its actions, together with the query cache
 * from which pending messages learn whether they have arrived. The cases cover the life of a
 * pending message, what survives a reload, which calls must leave subscribers alone, and the small
 * registries for feeds and seen marks. Most tests share one store instance, which is put back to
 * its initial state before each; the reload test builds its own by importing the module again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { appendThreadEvent } from "@/services/agent-chat/threads/thread-events";
import { ME, sampleMessage } from "@/testing/sample-chats";
import type { PendingEventPayload } from "./inbox-chats.types";
import { readOnPickService } from "./read-on-pick-service";
import { useInboxChatsStore } from "./use-inbox-chats-store";

// Arrival by text counts only the agent's own messages, so the current agent has to be the author
// that the samples use.
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

const store = useInboxChatsStore.getState;
/**
 * The request id defaults to the text, so a test can clear an entry by what it says.
 */
const payload = (text: string, requestId = text): PendingEventPayload => ({
  chatId: "c1",
  text,
  requestId,
  visibility: "all",
});

beforeEach(() => {
  // The thread events live in the query cache and not in the store, so resetting the store alone
  // would leave them for the next test.
  queryClient().clear();
  useInboxChatsStore.setState(useInboxChatsStore.getInitialState());
});

test("a pending message is removed on confirmation, by its current request id", () => {
  const id = store().addPendingEvent("c1", "t1", payload("Hello"));
  // A retry gets a new request id while the entry keeps its own id. A late confirmation of "Hello"
  // therefore no longer matches anything.
  store().updatePendingEvent("c1", "t1", id, { status: "error", requestId: "second try" });
  store().clearPendingEvent("c1", "t1", "Hello");
  expect(store().getPendingEvents("c1", "t1")).toMatchObject([{ id, status: "error", requestId: "second try" }]);
  store().clearPendingEvent("c1", "t1", "second try");
  expect(store().getPendingEvents("c1", "t1")).toBeUndefined();
});

test("drops a pending message once its thread holds it, whatever the clocks say", () => {
  const add = (id: string, text: string, change: Partial<MessageEvent> = {}) =>
    appendThreadEvent("c1", "t1", sampleMessage(id, { text, author_id: ME, ...change }));
  // Added before the entries, so it becomes their last known event. The same text at or before
  // that point is no proof of arrival, even with a date in 2099.
  add("0", "said before", { created_at: "2099-01-01T10:00:00Z" });
  for (const text of ["arrived", "said before", "said by the customer", "said in a note", "lost"]) {
    store().addPendingEvent("c1", "t1", payload(text));
  }
  // Dated 2001 and still counted, because the position after the last known event decides and not
  // the time.
  add("1", "arrived", { created_at: "2001-01-01T10:00:00Z" });
  add("2", "said by the customer", { author_id: "customer-1" });
  add("3", "said in a note", { visibility: "agents" });
  store().clearOutdatedPendingEvents();
  expect(
    store()
      .getPendingEvents("c1", "t1")
      ?.map((event) => event.payload.text),
  ).toEqual(["said before", "said by the customer", "said in a note", "lost"]);
});

test("after a reload drafts are back, a message that was being sent reads as not sent, and nothing is locked", async () => {
  async function loadPage() {
    vi.resetModules();
    return (await import("./use-inbox-chats-store")).useInboxChatsStore.getState();
  }
  const page = await loadPage();
  page.addPendingEvent("c1", "t1", payload("on its way", "r1"));
  page.setAiRefinementState("t1", { loading: true });
  page.setDraftMessage("t1", "Dear");

  // The second import creates a new store, which can know the draft and the message only from
  // storage.
  const reloaded = await loadPage();
  expect(reloaded.draftMessages).toEqual({ t1: "Dear" });
  expect(reloaded.getPendingEvents("c1", "t1")).toMatchObject([{ status: "error", requestId: "r1" }]);
  expect(reloaded.getAiRefinementState("t1").loading).toBe(false);
});

test("doesn't notify subscribers when nothing changes", () => {
  store().addRecentlyVisitedChat("my", "t1");
  store().markChatAsViewed("c1", "t1");
  const listener = vi.fn();
  const stop = useInboxChatsStore.subscribe(listener);
  store().addRecentlyVisitedChat("my", "t1");
  store().removeRecentlyVisitedChat("supervised", "t1");
  store().markChatAsViewed("c1", "t1");
  // "c1" is the only viewed chat and it is kept. That "c2" was never viewed must not count as a
  // change.
  store().removeAllViewedChatsBut(["c1", "c2"]);
  store().clearDraftMessage("t1");
  stop();
  expect(listener).not.toHaveBeenCalled();
});

test("knows the feed on screen and no other", () => {
  const scroll = { scrollToTop: vi.fn(), scrollToBottom: vi.fn() };
  const unregister = store().registerFeedScroll("c1", scroll);
  expect(store().getFeedScroll("c1")).toBe(scroll);
  expect(store().getFeedScroll("c2")).toBeUndefined();
  unregister();
  expect(store().getFeedScroll("c1")).toBeUndefined();
});

test("returns a picked chat's seen mark once", () => {
  readOnPickService().markPending("c1", "2026-03-01T10:00:00Z");
  expect(readOnPickService().takePending("c1")).toBe("2026-03-01T10:00:00Z");
  expect(readOnPickService().takePending("c1")).toBeUndefined();
});

test("a restart of the chat writes nothing over its draft, which another tab may have changed", () => {
  store().markDraftInUse("c1", "t1");
  store().setDraftMessage("t1", "He never pays");
  const before = store();
  // The second call comes well within five minutes of the first, so the state object itself is
  // returned and the draft stays under "t1".
  store().markDraftInUse("c1", "t2");
  expect(store()).toBe(before);
  expect(store().getDraftThreadId("c1", "t2")).toBe("t1");
});
