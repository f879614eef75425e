import { getChatPath } from "@/foundation/paths/chat-paths";
import { getCurrentAgentEmail } from "../accounts/get-current-agent-email";
import { type ChatSummary, ChatType } from "../agent-chat/chat.types";
import { chatTypeFor } from "../agent-chat/chats/chat-type";
import { getViewOfChatType } from "../agent-chat/chats/chat-type-view";
import { getCustomerName } from "../agent-chat/customers/customer-name";
import { areSoundsEnabled, isAgentNotificationEnabled } from "../notifications/agent-notifications";
import {
  areDesktopNotificationsOn,
  createNotificationSlot,
  NotificationTag,
} from "../notifications/desktop-notifications";
import { SoundNotification } from "../notifications/sound-notification";
import { soundPlayer } from "../notifications/sound-player.instance";

const slot = createNotificationSlot(NotificationTag.ChatEvent);
/** Chats whose notification the agent has already clicked. */
const clickedChatIds = new Set<string>();

/** Chats of other agents have no title, and so no notification. */
const TITLES: Partial<Record<ChatType, string>> = {
  [ChatType.My]: "New chat",
  [ChatType.Queued]: "New chat in the queue",
  [ChatType.Unassigned]: "New unassigned chat",
};

interface IncomingChat {
  summary: ChatSummary;
  requesterId?: string;
  /** The chat's previous relation to the agent; only set for a chat that was already open. */
  earlierType?: ChatType;
}

/** Plays a sound and shows a notification for an incoming chat. */
export async function notifyIncomingChat({ summary, requesterId, earlierType }: IncomingChat): Promise<void> {
  const agentId = getCurrentAgentEmail();
  if (!agentId) return;
  const { id: chatId, last_thread_summary: thread } = summary;
  const chatType = chatTypeFor(summary, agentId);
  if (chatType === ChatType.My) clickedChatIds.delete(chatId);
  const title = TITLES[chatType];
  if (!title || requesterId === agentId || earlierType === chatType || clickedChatIds.has(chatId)) return;

  // The preference and its sound share their name.
  const kind = chatType === ChatType.Queued ? SoundNotification.QueuedVisitor : SoundNotification.IncomingChat;
  if (!(await isAgentNotificationEnabled(kind))) return;
  if (await areSoundsEnabled()) soundPlayer().emit(kind);

  if (!areDesktopNotificationsOn()) return;
  slot.show({
    title,
    body: getCustomerName(summary),
    path: getChatPath(getViewOfChatType(chatType), chatId, thread.id),
    onClick: () => clickedChatIds.add(chatId),
  });
}
