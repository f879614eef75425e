import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { aiAgentQuery, splitAiAgent } from "./agents.get";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsKeys } from "./agents.keys";

export const aiAgentsQuery = createListQuery({
  key: aiAgentsKeys.list,
  fetch: async () => (await unwrap(aiAgentsClient().list())).map(splitAiAgent),
  getId: (agent) => agent.id,
  setEntity: aiAgentQuery.set,
  freshness: "pushed",
});

export const findAiAgentIdOfBot = (botId: string): string | undefined =>
  aiAgentsQuery.read()?.find((id) => aiAgentQuery.read(id)?.platform_bot_id === botId);

/** Removes a deleted agent from the list, and leaves its chats in the inbox. Its record stays cached for its page. */
export function forgetAiAgent(id: string): void {
  aiAgentsQuery.removeId(id);
  const platformBotId = aiAgentQuery.read(id)?.platform_bot_id;
  if (platformBotId) eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_AI_AGENT, { platformBotId });
}

/** Removes a deleted knowledge source from every cached agent. */
export function removeSourceFromAiAgents(sourceId: string): void {
  for (const id of aiAgentsQuery.read() ?? []) {
    aiAgentQuery.update(id, (agent) => ({ ...agent, sources: agent.sources.filter((other) => other !== sourceId) }));
  }
}
