import type { Chat, ChatSummary } from "../chat.types";

type ChatProperties = Pick<Chat | ChatSummary, "properties">;

/** The new agent whom an example chat shows around; its customer is made up. Nothing for a real chat. */
export function getSampleChatOwner({ properties }: ChatProperties): string | undefined {
  const owner = properties?.chats?.onboarding_agent_id;
  return typeof owner === "string" ? owner.toLowerCase() : undefined;
}

export const isSampleChat = (chat: ChatProperties): boolean => getSampleChatOwner(chat) !== undefined;
