import { removeToast, showToast, useToastStore } from "@/design-system/toast/toasts";
import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { getChatPath } from "@/foundation/paths/chat-paths";
import type { PendingEvent, PendingEventPayload } from "@/stores/inbox-chats/inbox-chats.types";
import { type InboxChatsStore, useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { RtmActionError } from "../../realtime/rtm-action.error";
import { waitForLogin } from "../../realtime/wait-for-login";
import { ChatViewType } from "../chat.types";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { getCustomerName } from "../customers/customer-name";
import { appendThreadEvent, readThreadEventIds } from "../threads/thread-events";
import { getListedThreadIds, getThreadsRequest, readThreadList } from "../threads/thread-lists";
import { sendChatMessageEvent } from "./chat-events.send";

/** The response names no thread, and its event may be cached already: after a retry, or in a thread begun meanwhile. */
function belongsAtEndOf(chatId: string, threadId: string, eventId: string): boolean {
  const lastThreadId = chatSummaryQuery.read(chatId)?.last_thread_summary.id ?? threadId;
  const list = readThreadList(getThreadsRequest(chatId));
  const threadIds = [threadId, ...(list ? getListedThreadIds(list) : [])];
  return lastThreadId === threadId && !threadIds.some((id) => readThreadEventIds(chatId, id).includes(eventId));
}

/** Whoever still has the chat open by then has seen its thread say so, in milliseconds. */
const NOTICE_TIME = 3000;

/** Tells an agent who has gone on that a message wasn't sent, until they open its chat or it has arrived after all. */
function announceFailure(threadId: string, chatId: string): void {
  const isUnnoticed = ({ currentlyDisplayedChat, getPendingEvents }: InboxChatsStore) =>
    currentlyDisplayedChat?.chatId !== chatId &&
    getPendingEvents(chatId, threadId)?.some(({ status }) => status === "error");
  if (!isUnnoticed(useInboxChatsStore.getState())) return;
  const summary = chatSummaryQuery.read(chatId);
  const content = `A message in ${getCustomerName(summary ?? { users: [] })}'s chat wasn't sent.`;
  if (useToastStore.getState().toasts.some((toast) => toast.content === content)) return;
  const toast = showToast({
    kind: "error",
    content,
    persistent: true,
    action: {
      label: "Go to chat",
      closesOnClick: true,
      onClick() {
        eventBus().emit(AppEvent.NAVIGATION.NAVIGATE, { path: getChatPath(ChatViewType.All, chatId, threadId) });
      },
    },
  });
  const stop = useInboxChatsStore.subscribe((state) => {
    if (isUnnoticed(state)) return;
    removeToast(toast);
    stop();
  });
}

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
    if (message && belongsAtEndOf(chatId, threadId, message.eventId)) {
      appendThreadEvent(chatId, threadId, {
        id: message.eventId,
        type: "message",
        text,
        visibility,
        custom_id: requestId,
        author_id: getCurrentAgentEmail(),
        created_at: new Date().toISOString(),
        ...(formatting && { properties: { chats: { formatting } } }),
      });
    }
  } catch (error) {
    const failedRequest = error instanceof RtmActionError ? { requestId: error.requestId } : {};
    updatePendingEvent(chatId, threadId, entryId, { status: "error", ...failedRequest });
    setTimeout(() => announceFailure(threadId, chatId), NOTICE_TIME);
    throw error;
  }
}

/** Sends a failed message again. The browser is back online before the socket is, so the retry waits for the socket. */
export async function retryPendingEvent(threadId: string, { id, payload }: PendingEvent): Promise<void> {
  useInboxChatsStore.getState().updatePendingEvent(payload.chatId, threadId, id, { status: "pending" });
  await waitForLogin(agentChatRtm());
  await deliverPendingEvent(threadId, id, payload);
}
