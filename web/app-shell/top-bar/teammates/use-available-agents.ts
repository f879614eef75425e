/*
 * Reads teammates, bots and AI agents from the cache by id and flattens them into one list with a
 * common shape. Availability comes from the routing statuses, which are matched with a teammate's
 * email or a bot's id. An AI agent takes chats through a platform bot, so its status is looked up
 * under that bot's id, and the bot is dropped from the last group to keep it from counting twice.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import type { Account } from "@/services/accounts/accounts.types";
import { useRoutingStatuses } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { isHiddenBot } from "@/services/configuration/agents/is-hidden-bot";
import type { BotAgent } from "@/services/configuration/configuration.types";

export interface AvailableAgent {
  name: string;
  /** An id for an AI agent or a bot. */
  email: string;
  status: "available" | "unavailable";
  avatar?: string;
  type: "teammate" | "aiagent" | "mirrowe";
}

interface AgentIds {
  accountIds: readonly string[];
  botIds: readonly string[];
  aiAgentIds: readonly string[];
}

/** Everyone who can take chats, with whether they do: teammates, then AI agents, then other bots. */
export function useAvailableAgents({ accountIds, botIds, aiAgentIds }: AgentIds): AvailableAgent[] {
  const accounts = useCachedEntities<Account>(accountIds, accountsKeys.get);
  const bots = useCachedEntities<BotAgent>(botIds, botsKeys.get);
  // An AI agent whose platform bot isn't among botIds is left out of the list altogether.
  const aiAgents = useCachedEntities<AiAgent>(aiAgentIds, aiAgentsKeys.getAgent).filter(({ platform_bot_id }) =>
    botIds.includes(platform_bot_id),
  );
  // Ids are lowered here and again in getStatus, so a difference in case can't hide a match.
  // Returning an empty array makes flatMap skip the other statuses.
  const accepting = new Set(
    useRoutingStatuses().flatMap(({ agent_id, status }) =>
      status === RoutingStatus.AcceptingChats ? agent_id.toLowerCase() : [],
    ),
  );
  // An id without any routing status counts as unavailable too.
  const getStatus = (id: string) => (accepting.has(id.toLowerCase()) ? "available" : "unavailable");
  // Includes AI agents that are turned off, so their bots don't reappear as separate entries that
  // might still be accepting chats.
  const aiAgentBotIds = new Set(aiAgents.map(({ platform_bot_id }) => platform_bot_id));
  return [
    ...accounts.map(
      ({ name, email, properties }): AvailableAgent => ({
        name,
        email,
        status: getStatus(email),
        avatar: properties?.avatar_url ?? undefined,
        type: "teammate",
      }),
    ),
    ...aiAgents.map(
      ({ id, name, enabled, platform_bot_id, avatar }): AvailableAgent => ({
        name,
        email: id,
        status: enabled ? getStatus(platform_bot_id) : "unavailable",
        avatar: getAiAgentAvatarUrl(avatar),
        type: "aiagent",
      }),
    ),
    ...bots
      .filter((bot) => !aiAgentBotIds.has(bot.id) && !isHiddenBot(bot))
      .map(
        ({ id, name, avatar }): AvailableAgent => ({ name, email: id, status: getStatus(id), avatar, type: "mirrowe" }),
      ),
  ];
}
