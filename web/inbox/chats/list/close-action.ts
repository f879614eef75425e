import { ChatType } from "@/services/agent-chat/chat.types";
import type { ChatListItemData } from "./chat-list-item-data";

/** What closing a chat depends on. */
export type ClosableChat = Pick<ChatListItemData, "chatId" | "threadId" | "chatType" | "isActive" | "isSample"> &
  Partial<Pick<ChatListItemData, "customerName">>;

export type CloseAction = "archive" | "close" | "stop-supervising" | "clear";

/** The action that closes a chat from its list; undefined if the agent may not close it. */
export function getCloseAction({ chatType, isActive }: ClosableChat): CloseAction | undefined {
  const isTheirs = chatType === ChatType.My || chatType === ChatType.Unassigned;
  if (!isActive) return isTheirs ? "archive" : "clear";
  if (chatType === ChatType.Supervised) return "stop-supervising";
  return isTheirs ? "close" : undefined;
}

export function getCloseActionLabel(action: CloseAction, isSample: boolean): string {
  const labels: Record<CloseAction, string> = {
    archive: "Archive chat",
    close: isSample ? "End example chat" : "Close chat",
    "stop-supervising": "Stop supervising",
    clear: "Clear chat",
  };
  return labels[action];
}
