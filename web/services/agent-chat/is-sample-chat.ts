import type { Chat, ChatSummary } from "./chat.types";

/** The chat that shows a new agent around; its customer is made up. */
export function isSampleChat({ properties }: Pick<Chat | ChatSummary, "properties">): boolean {
  return properties?.chats?.onboarding_agent_id !== undefined;
}
