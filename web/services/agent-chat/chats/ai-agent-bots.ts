/*
 * Tells whether a bot in a chat is an AI agent by comparing the owner client id of its cached
 * record with the configured one.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { botQuery } from "../../configuration/agents/bots.get";
import type { ChatSummary } from "../chat.types";
import { isAgent } from "./chat-users";

/** Whether a chat bot represents one of the workspace's AI agents. */
export function isAiAgentBot(userId: string): boolean {
  const owner = getConfig().aiAgent.aiAgentOwnerClientId;
  // Without the check on `owner`, an unset owner would equal the undefined of an uncached bot.
  return Boolean(owner) && botQuery.read(userId)?.owner_client_id === owner;
}

export function aiAgentIdOf(summary: ChatSummary): string | undefined {
  return summary.users.find((user) => isAgent(user) && user.present && isAiAgentBot(user.id))?.id;
}

export const hasAiAgent = (summary: ChatSummary): boolean => aiAgentIdOf(summary) !== undefined;
