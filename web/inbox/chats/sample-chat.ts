import type { ChatSummary } from "@/services/agent-chat/chat.types";

/** The agent whom an example chat teaches; nothing for a real chat. */
export function getSampleChatOwner({ properties }: ChatSummary): string | undefined {
  const owner = properties?.chats?.onboarding_agent_id;
  return typeof owner === "string" ? owner.toLowerCase() : undefined;
}

export const isSampleChat = (summary: ChatSummary): boolean => getSampleChatOwner(summary) !== undefined;
