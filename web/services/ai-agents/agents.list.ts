/*
 * Reads the AI agents as a list of ids with one cache entry per agent, and edits those entries
 * when a knowledge source is deleted.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { aiAgentQuery, splitAiAgent } from "./agents.get";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsKeys } from "./agents.keys";

export const aiAgentsQuery = createListQuery({
  key: aiAgentsKeys.list,
  // Mapping with splitAiAgent also caches the skills of each agent.
  fetch: async () => (await unwrap(aiAgentsClient().list())).map(splitAiAgent),
  getId: (agent) => agent.id,
  setEntity: aiAgentQuery.set,
});

/** Removes a deleted knowledge source from every cached agent. */
export function removeSourceFromAiAgents(sourceId: string): void {
  // The ids come from the cached list, so nothing happens before it is loaded.
  for (const id of aiAgentsQuery.read() ?? []) {
    aiAgentQuery.update(id, (agent) => ({ ...agent, sources: agent.sources.filter((other) => other !== sourceId) }));
  }
}
