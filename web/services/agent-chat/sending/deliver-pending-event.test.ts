/*
 * Checks the life of a pending message: once confirmed it leaves the pending store and becomes a
 * thread event, and after a failure it stays with an error. The real-time client is a mock whose
 * answers are set per test, while the stores and thread events are the real ones. The later tests
 * cover the toast for a failure and a retry on a closed connection.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { useToastStore } from "@/design-system/toast/toasts";
import { createEmitter } from "@/foundation/events/emitter";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { partOf } from "@/testing/part-of";
import { RtmActionError } from "../../realtime/rtm-action.error";
import { insertThreadEvent, readThreadEvents, setThreadEvents } from "../threads/thread-events";
import { deliverPendingEvent, retryPendingEvent } from "./deliver-pending-event";

const send = vi.fn();
/**
 * Lets a test decide when the connection becomes ready.
 */
const connection = createEmitter<{ ready: undefined }>();
const closedClient = {
  send,
  on: connection.on,
  reconnect: vi.fn(),
  // Stays false, so a retry has to reconnect and wait for "ready".
  isLoggedIn: () => false,
};
vi.mock(import("../../realtime/agent-chat-rtm.instance"), () => ({
  agentChatRtm: () => partOf({ ...closedClient, getStatusService: () => partOf({ getStatus: () => "closed" }) }),
}));

const payload = { chatId: "c1", text: "Hello", visibility: "all" as const, requestId: "r1" };
const getEntries = () => useInboxChatsStore.getState().getPendingEvents("c1", "t1");

let entryId: string;
beforeEach(() => {
  // Drops the answers as well as the calls, so each test sets its own.
  send.mockReset();
  useInboxChatsStore.setState({ pendingEvents: {} });
  // Added after the store is emptied, so it is the only entry, and its id is new for each test.
  entryId = useInboxChatsStore.getState().addPendingEvent("c1", "t1", payload);
});

test("a confirmed message takes the place of its pending entry at once", async () => {
  send.mockResolvedValue({ event_id: "e1" });
  await deliverPendingEvent("t1", entryId, payload);
  // Once the last entry is gone the list is undefined, not empty.
  expect(getEntries()).toBeUndefined();
  expect(readThreadEvents("c1", "t1")).toMatchObject([{ id: "e1", text: "Hello", visibility: "all" }]);
});

test.each([
  ["a push", insertThreadEvent],
  ["a response", (chatId, threadId, event) => setThreadEvents(chatId, threadId, [event])],
] satisfies [string, typeof insertThreadEvent][])(
  "a message that was sent as the chat restarted moves to the new thread with %s",
  async (_, bring) => {
    // The thread events aren't reset between tests, so this one uses an id of its own and reads
    // only that.
    send.mockResolvedValue({ event_id: "e9" });
    await deliverPendingEvent("t1", entryId, payload);
    const sent = readThreadEvents("c1", "t1", ["e9"]);
    // Without this check, an empty result would skip the loop and the last comparison would pass
    // for nothing.
    expect(sent).toHaveLength(1);
    for (const event of sent) bring("c1", "t2", event);
    expect(readThreadEvents("c1", "t1", ["e9"])).toEqual([]);
    expect(readThreadEvents("c1", "t2", ["e9"])).toEqual(sent);
  },
);

test("a failed message stays, and is sent again under the same request id", async () => {
  // Only the first send fails; the entry keeps r1 for the retry.
  send.mockRejectedValueOnce(new RtmActionError("r1", new Error("Socket is not connected.")));
  await expect(deliverPendingEvent("t1", entryId, payload)).rejects.toThrow();
  expect(getEntries()).toMatchObject([{ id: entryId, status: "error", requestId: "r1" }]);

  send.mockResolvedValue({ event_id: "e2" });
  const retry = deliverPendingEvent("t1", entryId, payload);
  // Checked before the retry is awaited, as the entry must turn pending right when the call is
  // made.
  expect(getEntries()).toMatchObject([{ status: "pending" }]);
  await retry;
  expect(getEntries()).toBeUndefined();
  // The same id on both sends keeps a message that did arrive from being created twice.
  expect(send.mock.calls.map(([, , options]) => options)).toEqual([{ requestId: "r1" }, { requestId: "r1" }]);
});

test.each([
  ["they open it", () => useInboxChatsStore.getState().setCurrentlyDisplayedChat("c1", "my")],
  ["the message arrives after all", () => useInboxChatsStore.getState().clearPendingEvent("c1", "t1", "r1")],
])("a failure is announced to an agent who has left the chat, once, until %s", async (_, end) => {
  vi.useFakeTimers();
  // Registered at once, so real timers return even if an expectation fails.
  onTestFinished(() => void vi.useRealTimers());
  send.mockRejectedValue(new Error("Socket is not connected."));
  const store = useInboxChatsStore.getState();
  const getToasts = () => useToastStore.getState().toasts.map(({ content }) => content);
  // In the first round the agent stays in c1 and sees no toast; in the second they move to c2 and
  // see one.
  for (const [displayed, toasts] of [
    ["c1", []],
    ["c2", ["A message in Customer's chat wasn't sent."]],
  ] as const) {
    store.setCurrentlyDisplayedChat("c1", "my");
    // Two failures of the same entry must give a single toast. Both deliveries reject, which
    // allSettled tolerates.
    await Promise.allSettled([
      deliverPendingEvent("t1", entryId, payload),
      deliverPendingEvent("t1", entryId, payload),
    ]);
    // The agent leaves only after the failures, and before the timers run.
    store.setCurrentlyDisplayedChat(displayed, "my");
    vi.runAllTimers();
    expect(getToasts()).toEqual(toasts);
  }
  // Opening the chat or clearing the entry must also take down the toast that is already showing.
  end();
  expect(getToasts()).toEqual([]);
});

test("a retry just before the socket is back reopens it and waits for the log-in", async () => {
  send.mockResolvedValue({ event_id: "e3" });
  const retry = retryPendingEvent("t1", { id: entryId, status: "error", requestId: "r1", payload, createdAt: 0 });
  // Reconnecting may start a little later than the call, so the test waits for it before it checks
  // that nothing was sent.
  await vi.waitFor(() => expect(closedClient.reconnect).toHaveBeenCalled());
  expect(send).not.toHaveBeenCalled();
  connection.emit("ready");
  await retry;
  expect(getEntries()).toBeUndefined();
});
