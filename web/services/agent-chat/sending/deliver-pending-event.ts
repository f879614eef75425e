import type { PendingEventPayload } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { RtmActionError } from "../../realtime/rtm-action.error";
import { appendThreadEvent } from "../threads/thread-events";
import { sendChatMessageEvent } from "./chat-events.send";

/**
 * Sends or resends a pending message. Its request id is reused, so the customer receives it only once. On failure,
 * marks the entry as not sent and rethrows.
 */
export async function deliverPendingEvent(
  threadId: string,
  entryId: string,
  payload: PendingEventPayload,
): Promise<void> {
  const { chatId, requestId, text, visibility, formatting } = payload;
  const { updatePendingEvent, clearPendingEvent } = useInboxChatsStore.getState();
  updatePendingEvent(chatId, threadId, entryId, { status: "pending" });
  try {
    const message = await sendChatMessageEvent(payload);
    clearPendingEvent(chatId, threadId, requestId);
    // The push brings the event a moment later; until then the message must not vanish from the feed.
    if (message) {
      appendThreadEvent(chatId, threadId, {
        id: message.eventId,
        type: "message",
        text,
        visibility,
        author_id: getCurrentAgentEmail(),
        created_at: new Date().toISOString(),
        ...(formatting && { properties: { chats: { formatting } } }),
      });
    }
  } catch (error) {
    const failedRequest = error instanceof RtmActionError ? { requestId: error.requestId } : {};
    updatePendingEvent(chatId, threadId, entryId, { status: "error", ...failedRequest });
    throw error;
  }
}
