/*
 * Runs the hooks in a browser against a substituted chat client and the event bus. The status
 * service is real and its socket always counts as open, so in the first test the login alone
 * decides whether typing indicators go out.
 */
import { afterEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { createAgentChatRtm } from "./agent-chat-rtm";
import { ReadyState } from "./reconnecting-socket";
import { createRtmStatusService } from "./rtm-status-service";
import { useConnectivityStatus } from "./use-connectivity-status";
import { useRtmStatus } from "./use-realtime-availability";
import { useTypingIndicator } from "./use-typing-indicator";

const status = createRtmStatusService({ getReadyState: () => ReadyState.OPEN });
const send = vi.fn(async () => ({}));

// Vitest hoists this call above the imports, so the factory may run before `status` and `send` are
// initialized. They are read only once `agentChatRtm()` is called.
vi.mock(import("./agent-chat-rtm.instance"), () => {
  const client = createAgentChatRtm({ getUrl: () => "", getAccessToken: async () => null });
  return { agentChatRtm: () => ({ ...client, send, getStatusService: () => status }) };
});

afterEach(() => void vi.useRealTimers());

test("typing indicators are sent only over a healthy connection", async () => {
  const { result, act } = await renderHook(() => ({ status: useRtmStatus(), ...useTypingIndicator("c1") }));
  await result.current.startTyping();
  expect(send).not.toHaveBeenCalled();
  // The login is announced at once, and `act` lets the hook render again; the earlier
  // `startTyping` would still refuse to send.
  await act(() => status.markLoggedIn());
  expect(result.current.status).toBe("healthy");
  await result.current.startTyping("agents");
  expect(send).toHaveBeenCalledWith(
    "send_typing_indicator",
    { chat_id: "c1", is_typing: true, visibility: "agents" },
    { enableRetry: true },
  );
});

test("a short outage shows in the immediate status but not in the throttled one", async () => {
  const { result, act } = await renderHook(() => useConnectivityStatus());
  await act(() => eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: new Error("lost") }));
  expect(result.current).toEqual({ connectionStatus: "offline", throttledConnectionStatus: "online" });
  // Recovers before the throttled status has followed, so that one stays online throughout.
  await act(() => eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_RECOVERED, {}));
  expect(result.current).toEqual({ connectionStatus: "online", throttledConnectionStatus: "online" });
});
