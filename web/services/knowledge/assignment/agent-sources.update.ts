import { difference, union } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { invalidateQuery } from "@/foundation/query/single-query";
import { aiAgentQuery, refreshAiAgent } from "../../ai-agents/agents/agents.get";
import { aiAgentsKeys } from "../../ai-agents/agents/agents.keys";
import { type AgentSources, agentSourcesClient } from "./agent-sources.instance";

/** The agent is read again too, because the service derives other fields from its sources. */
async function changeCachedSources(id: string, change: (sources: string[]) => string[]): Promise<void> {
  await refreshAiAgent(id);
  aiAgentQuery.update(id, (agent) => ({ ...agent, sources: change(agent.sources) }));
  await invalidateQuery(aiAgentsKeys.generateWebsiteQuestions(id));
}

/** Gives sources to an AI agent. */
export async function addAgentSources(data: AgentSources): Promise<void> {
  await unwrap(agentSourcesClient().add(data));
  await changeCachedSources(data.id, (sources) => union(sources, data.sources));
}

/** Takes sources away from an AI agent. Other agents keep them. */
export async function removeAgentSources(data: AgentSources): Promise<void> {
  await unwrapDeletion(agentSourcesClient().remove(data));
  await changeCachedSources(data.id, (sources) => difference(sources, data.sources));
}
