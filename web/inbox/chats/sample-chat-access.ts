import { isCurrentAgent } from "@/services/accounts/is-current-agent";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { getSampleChatOwner } from "@/services/agent-chat/chats/sample-chat";

/** Only its owner may open a sample chat. */
export function isSampleChatOfTeammate(chat: ChatSummary): boolean {
  const owner = getSampleChatOwner(chat);
  return owner !== undefined && !isCurrentAgent(owner);
}
