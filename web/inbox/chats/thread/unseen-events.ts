import { type ChatEvent, type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { isFilledForm, isMessageOrFile } from "@/services/agent-chat/threads/chat-events";

/** Whether the agent is a participant, so that their read status matters to the others. */
export const shouldCountUnreadMessages = (type: ChatType): boolean =>
  type === ChatType.My || type === ChatType.Supervised;

/** Whether the agent can write: to the customer in their own chat, or to the agent they supervise. */
export const canWriteInChat = (summary: ChatSummary, type: ChatType): boolean =>
  isLive(summary) && shouldCountUnreadMessages(type);

/** What others have written since the agent last looked. */
export function countUnseenEvents(events: readonly ChatEvent[], agentId: string, seenUpTo: string | undefined): number {
  const seenTime = Date.parse(seenUpTo ?? "") || 0;
  return events.filter(
    (event) =>
      (isMessageOrFile(event) || isFilledForm(event)) &&
      event.author_id !== agentId &&
      Date.parse(event.created_at) > seenTime,
  ).length;
}
