import type { Chat, ChatSummary } from "../chat.types";

type ChatProperties = Pick<Chat | ChatSummary, "properties">;

/** The agent for whom an onboarding sample chat was created; undefined for a real chat. */
export function getSampleChatOwner({ properties }: ChatProperties): string | undefined {
  const owner = properties?.chats?.onboarding_agent_id;
  return typeof owner === "string" ? owner.toLowerCase() : undefined;
}

export const isSampleChat = (chat: ChatProperties): boolean => getSampleChatOwner(chat) !== undefined;
