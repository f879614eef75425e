/*
 * Joins the agent's ids with the records of both source lists and turns the matches into sorted
 * rows. The agent and both lists must have loaded before any row is built.
 */
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentQuery } from "../ai-agents/agents/agents.get";
import { isSourceUsable } from "../ai-agents/agents/ai-agent-sources";
import { hubSourcesKeys } from "./hub/hub-sources.keys";
import { hubSourcesQuery } from "./hub/hub-sources.list";
import type { HubSource, LearnedSource } from "./knowledge.types";
import { skillsKeys } from "./skills.keys";
import { skillsQuery } from "./skills.list";
import { sortSourceRows, toHubRow, toLearnedRow } from "./source-rows";

/** The sources of an AI agent as table rows, the newest first. Suspends. */
export function useSourcesData(agentId: string) {
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  const { data: learnedIds } = skillsQuery.useSuspenseQuery();
  const { data: hubIds } = hubSourcesQuery.useSuspenseQuery();
  const learned = useCachedEntities<LearnedSource>(learnedIds, skillsKeys.getSkill);
  const written = useCachedEntities<HubSource>(hubIds, hubSourcesKeys.getSource);
  return useMemo(() => {
    // A set keeps the filter below quick, as it tests every source of the workspace and not only
    // the agent's. An attached id that is in neither list gives no row.
    const ownIds = new Set(agent.sources);
    const rows = [...learned.map(toLearnedRow), ...written.map(toHubRow)].filter(({ id }) => ownIds.has(id));
    const data = sortSourceRows(rows);
    // Filtered from the sorted rows, so the usable sources are also the newest first.
    return { data, usableSources: data.filter(isSourceUsable) };
  }, [agent.sources, learned, written]);
}
