import { ChatType, ChatViewType } from "../chat.types";

const VIEWS: Record<ChatType, ChatViewType> = {
  [ChatType.My]: ChatViewType.My,
  [ChatType.Queued]: ChatViewType.Queued,
  [ChatType.Unassigned]: ChatViewType.Unassigned,
  [ChatType.Supervised]: ChatViewType.Supervised,
  [ChatType.Other]: ChatViewType.All,
  [ChatType.AiAgent]: ChatViewType.AiAgentActive,
};

/** The list that shows the chats of this relation to the agent. */
export const getViewOfChatType = (type: ChatType): ChatViewType => VIEWS[type];
