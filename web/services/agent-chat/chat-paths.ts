/*
 * Links a chat's relation to the agent with the list that shows it, and builds the path of a
 * thread in such a list. Most names agree, but "other" leads to "all" and "ai_agent" to "active".
 */
import { generatePath } from "react-router";
import { INBOX_CHATS_THREAD } from "@/foundation/paths/location-name";
import { ChatType, ChatViewType } from "./chat.types";

/** The list that shows the chats of each relation to the agent. */
export const VIEW_OF_CHAT_TYPE: Record<ChatType, ChatViewType> = {
  [ChatType.My]: ChatViewType.My,
  [ChatType.Queued]: ChatViewType.Queued,
  [ChatType.Unassigned]: ChatViewType.Unassigned,
  [ChatType.Supervised]: ChatViewType.Supervised,
  [ChatType.Other]: ChatViewType.All,
  [ChatType.AiAgent]: ChatViewType.AiAgentActive,
};

export const getChatPath = (view: ChatViewType, chatId: string, threadId: string): string =>
  generatePath(INBOX_CHATS_THREAD, { view, chatId, threadId });
