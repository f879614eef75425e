import { logError } from "@/foundation/observability/log-error";
import type { PendingEvent } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isCurrentAgent } from "../accounts/is-current-agent";
import { isMessage } from "../agent-chat/threads/chat-events";
import type { RtmPushMessage } from "./push.types";

/**
 * Clears the pending entry of the agent's own message once it arrives. Normally the send response does that; a late
 * response leaves the entry marked as failed, and a retry would send it twice.
 */
export function reconcilePendingEvents({ payload, request_id }: RtmPushMessage<"incoming_event">): void {
  const { chat_id, thread_id, event } = payload;
  const { getPendingEvents, clearPendingEvent, clearOutdatedPendingEvents } = useInboxChatsStore.getState();
  const entries = getPendingEvents(chat_id, thread_id) ?? [];
  const own = request_id ? entries.find((entry) => entry.requestId === request_id) : undefined;
  if (own) {
    if (own.status === "pending") {
      logError(
        "Pending event with matching request_id was not properly cleared, check for race conditions in sent_event callback and incoming_event handler",
        undefined,
        { extra: { chat_id, thread_id, request_id } },
      );
    }
    clearPendingEvent(chat_id, thread_id, own.requestId);
    return;
  }
  if (!isMessage(event)) return;
  const isSameText = (entry: PendingEvent) => entry.status === "pending" && entry.payload.text === event.text;
  if (!event.custom_id && entries.some(isSameText)) console.warn("Multiple pending events with same text found");
  // Sent from another tab, or over an earlier connection.
  if (isCurrentAgent(event.author_id)) clearOutdatedPendingEvents();
}
