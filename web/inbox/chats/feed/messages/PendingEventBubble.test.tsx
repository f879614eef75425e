/*
 * Runs the pending bubble in a browser against the real inbox store, with only the connection and
 * the sending service mocked. Each test puts an entry into the store, sets its status and renders
 * whatever the store then holds, so a status change or a removal shows up on screen as it would in
 * the feed.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import type { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import type { PendingEvent } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { partOf } from "@/testing/part-of";
import { ThreadContext, type ThreadContextValue } from "../thread-context";
import { PendingEventBubble } from "./PendingEventBubble";

/**
 * `vi.mock` calls are moved above the imports, so the values their factories use must be hoisted
 * too. `connection` is a mutable object, which lets a test change the status before it renders.
 */
const { send, connection } = vi.hoisted(() => ({
  send: vi.fn(),
  connection: { throttledConnectionStatus: "online" as ConnectionStatus },
}));
vi.mock(import("@/services/realtime/agent-chat-rtm.instance"), () => ({
  agentChatRtm: () => partOf({ send, isLoggedIn: () => true }),
}));
vi.mock(import("@/services/realtime/use-connectivity-status"), () => ({
  useConnectivityStatus: () => partOf(connection),
}));

const THREAD: ThreadContextValue = {
  chatId: "c1",
  threadId: "t1",
  isThreadActive: true,
  isLastThread: true,
  chatType: "my",
};

/**
 * Reads the entries from the store instead of taking them as props; otherwise a delivered message
 * could never disappear from the screen.
 */
function Entries() {
  const entries = useInboxChatsStore((state) => state.getPendingEvents("c1", "t1")) ?? [];
  return entries.map((entry) => <PendingEventBubble key={entry.id} event={entry} />);
}

function show(status: PendingEvent["status"], thread: Partial<ThreadContextValue> = {}) {
  const { addPendingEvent, updatePendingEvent } = useInboxChatsStore.getState();
  const id = addPendingEvent("c1", "t1", { chatId: "c1", text: "Hello", visibility: "all", requestId: "r1" });
  updatePendingEvent("c1", "t1", id, { status });
  return render(
    <ThreadContext value={{ ...THREAD, ...thread }}>
      <Entries />
    </ThreadContext>,
  );
}

// The store and both mocks outlive a single test, so entries, calls and an offline status would
// leak into the next one.
beforeEach(() => {
  send.mockReset();
  connection.throttledConnectionStatus = "online";
  useInboxChatsStore.setState({ pendingEvents: {} });
});

test("a pending message shows that it is being sent", async () => {
  const screen = await show("pending");
  await expect.element(screen.getByText("Sending...")).toBeVisible();
});

test("a failed message is sent again, once, and goes when it has arrived", async () => {
  // The promise runs its executor at once, so `respond` is the real resolver before the click.
  // Holding the answer back keeps "Sending..." on screen long enough to be checked.
  let respond = (_: object) => {};
  send.mockReturnValue(new Promise((resolve) => (respond = resolve)));
  const screen = await show("error");
  await expect.element(screen.getByText("Not sent")).toBeVisible();
  await screen.getByRole("button", { name: "Try again" }).click();
  await expect.element(screen.getByText("Sending...")).toBeVisible();
  respond({ event_id: "e1" });
  await expect.element(screen.getByText("Hello")).not.toBeInTheDocument();
  expect(send).toHaveBeenCalledExactlyOnceWith("send_event", expect.anything(), { requestId: "r1" });
});

// Each row breaks one of the three conditions for retrying and leaves the other two met. The
// button is then left out altogether, which is why none is expected.
test.each<[string, Partial<ThreadContextValue>, ConnectionStatus]>([
  ["in a colleague's chat", { chatType: "other" }, "online"],
  ["in a thread that has ended", { isThreadActive: false }, "online"],
  ["while offline", {}, "offline"],
])("retrying is disabled %s", async (_, thread, status) => {
  connection.throttledConnectionStatus = status;
  const screen = await show("error", thread);
  await expect.element(screen.getByText("Not sent")).toBeVisible();
  expect(screen.getByRole("button").elements()).toHaveLength(0);
});
