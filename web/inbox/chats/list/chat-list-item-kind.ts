import { ChatType, ThreadState } from "@/services/agent-chat/chat.types";
import { isWaiting } from "@/services/agent-chat/chats/chat-type";
import type { MessageListItemKind } from "../../list/message-list-item-context";
import type { ChatListItemData } from "./chat-list-item-data";

/** Whether the chat has just gone to another agent while it was on screen. */
export const isRecentlyReassigned = ({ chatId, chatType }: ChatListItemData, latelyDisplayedId: string | null) =>
  latelyDisplayedId === chatId && chatType !== ChatType.My && !isWaiting(chatType);

/** How prominently a row is displayed. */
export function getChatListItemKind(
  item: ChatListItemData,
  { isReassigned, isViewed }: { isReassigned: boolean; isViewed: boolean },
): MessageListItemKind {
  if (isReassigned || item.threadState !== ThreadState.Active) return isWaiting(item.chatType) ? "default" : "inactive";
  if (item.unreadCount > 0) return "important";
  return item.chatType === ChatType.Queued && !isViewed ? "important" : "default";
}
