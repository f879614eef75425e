import { aiAgentQuery } from "../ai-agents/agents/agents.get";
import { aiAgentsQuery } from "../ai-agents/agents/agents.list";
import { systemAgentSourcesQuery } from "./assignment/system-agents";
import { hubSourcesQuery } from "./hub/hub-sources.list";
import { readLearnedSource } from "./read-sources";
import { skillsQuery } from "./skills.list";

/**
 * Those of the sources that neither an AI agent nor an internal one such as the Copilot uses. Everything is read
 * afresh, because deleting a source by an outdated record would lose it. Rejects if anything can't be read.
 */
export async function findUnusedSources(
  sourceIds: readonly string[],
): Promise<{ learned: string[]; written: string[] }> {
  const [agentIds, internallyUsedIds, learnedIds, writtenIds] = await Promise.all([
    aiAgentsQuery.fetch(),
    systemAgentSourcesQuery.fetch(),
    skillsQuery.fetch(),
    hubSourcesQuery.fetch(),
  ]);
  const used = new Set([...internallyUsedIds, ...agentIds.flatMap((id) => aiAgentQuery.read(id)?.sources ?? [])]);
  const unused = sourceIds.filter((id) => !used.has(id) && !readLearnedSource(id)?.agent_skills.length);
  return {
    learned: unused.filter((id) => learnedIds.includes(id)),
    written: unused.filter((id) => writtenIds.includes(id)),
  };
}
