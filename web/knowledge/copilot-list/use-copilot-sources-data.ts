/*
 * Joins learned sources and hub sources into one sorted list of rows for the Copilot's page. The
 * two kinds are matched to the Copilot differently: learned ones by the template names they carry,
 * hub ones by the ids of the agents they are assigned to. The ids come from the list queries and
 * the entities from the cache, so the queries have to be read first.
 */
import { useCallback, useMemo } from "react";
import { useCachedEntities, useFilteredEntityIds } from "@/foundation/query/hooks";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { findInternalAgent, InternalAgentTemplate } from "@/services/copilot/internal-agents";
import { getSystemAgentsOfSourceKey, systemAgentSourcesQuery } from "@/services/knowledge/assignment/system-agents";
import { hubSourcesKeys } from "@/services/knowledge/hub/hub-sources.keys";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import type { HubSource, KnowledgeSource, LearnedSource } from "@/services/knowledge/knowledge.types";
import { skillsKeys } from "@/services/knowledge/skills.keys";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { sortSourceRows, toHubRow, toLearnedRow } from "@/services/knowledge/source-rows";

const TEMPLATES = Object.values(InternalAgentTemplate);

/**
 * One matching skill is enough, so a source shared with other agents counts too.
 */
const isLearnedByCopilot = ({ agent_skills }: LearnedSource) =>
  agent_skills.some(({ agent_template_name }) => TEMPLATES.some((template) => template === agent_template_name));

/** The sources that the Copilot and the reply suggestions use, the newest first. Suspends. */
export function useCopilotSourcesData(): { data: KnowledgeSource[] } {
  const { data: learnedIds } = skillsQuery.useSuspenseQuery();
  const { data: hubIds } = hubSourcesQuery.useSuspenseQuery();
  const { data: internalAgents } = internalAgentsQuery.useSuspenseQuery();
  // The result isn't used directly. The call holds the render until the assignments are loaded,
  // before the filter below looks them up by source.
  systemAgentSourcesQuery.useSuspenseQuery();

  // Keeps its identity until the internal agents change, so the filter isn't handed a new function
  // on each render. A source assigned to just one of the template agents passes.
  const isUsed = useCallback(
    (agentIds: string[]) =>
      TEMPLATES.some((template) => agentIds.includes(findInternalAgent(internalAgents, template)?.id ?? "")),
    [internalAgents],
  );
  const ownHubIds = useFilteredEntityIds(hubIds, getSystemAgentsOfSourceKey, isUsed);
  const learned = useCachedEntities<LearnedSource>(learnedIds, skillsKeys.getSkill);
  const written = useCachedEntities<HubSource>(ownHubIds, hubSourcesKeys.getSource);
  // Returns the same object while neither list changes, so that effects and memos that depend on
  // it stay quiet. Questions with answers are dropped after the merge, whichever list they came
  // from.
  return useMemo(() => {
    const rows = [...learned.filter(isLearnedByCopilot).map(toLearnedRow), ...written.map(toHubRow)];
    return { data: sortSourceRows(rows.filter(({ source_type }) => source_type !== "QUESTION_ANSWER")) };
  }, [learned, written]);
}

/** Whether the agents that get new sources exist. */
export function useHasInternalAgents(): boolean {
  const { data } = internalAgentsQuery.useSuspenseQuery();
  // Every template needs its agent here, whereas one is enough above for showing a source. If a
  // single agent is missing, the result is false and adding is disabled.
  return TEMPLATES.every((template) => findInternalAgent(data, template));
}
