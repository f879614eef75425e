/*
 * Derives from cached sources whether the AI agents have learned anything yet and whether they are
 * still learning. The agents give the source ids, the ids give the cached entries of two kinds,
 * and their statuses set how often both lists are fetched again.
 */
import { useSuspenseQuery } from "@tanstack/react-query";
import { union } from "es-toolkit";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { hubSourcesKeys } from "@/services/knowledge/hub/hub-sources.keys";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { type HubSource, isSourceLearning, type LearnedSource } from "@/services/knowledge/knowledge.types";
import { LEARNING_POLL_INTERVAL } from "@/services/knowledge/knowledge-freshness";
import { skillsKeys } from "@/services/knowledge/skills.keys";
import { skillsQuery } from "@/services/knowledge/skills.list";

export interface KnowledgeLearningState {
  hasAnyCompletedSource: boolean;
  isAnySourceLearning: boolean;
}

/** What the workspace's AI agents have learned, read again while they learn. Suspends. */
export function useKnowledgeLearningState(): KnowledgeLearningState {
  const agents = useCachedEntities<AiAgent>(aiAgentsQuery.useSuspenseQuery().data, aiAgentsKeys.getAgent);
  // Sources shared by agents count once: ["a", "b"] and ["b", "c"] give ["a", "b", "c"].
  const sourceIds = agents.reduce<string[]>((ids, { sources }) => union(ids, sources), []);
  const learned = useCachedEntities<LearnedSource>(sourceIds, skillsKeys.getSkill);
  const written = useCachedEntities<HubSource>(sourceIds, hubSourcesKeys.getSource);
  const statuses = [...learned, ...written].map(({ status }) => status);
  const isAnySourceLearning = statuses.some(isSourceLearning);
  // Becomes `false` once no source is learning, which turns the polling off.
  const refetchInterval = isAnySourceLearning && LEARNING_POLL_INTERVAL;
  // The results of these two calls aren't read; they are here to load the lists and keep them
  // polled.
  useSuspenseQuery({ ...skillsQuery.options, refetchInterval });
  useSuspenseQuery({ ...hubSourcesQuery.options, refetchInterval });
  return { hasAnyCompletedSource: statuses.includes("COMPLETED"), isAnySourceLearning };
}
