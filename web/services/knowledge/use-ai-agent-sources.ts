/*
 * Gathers the sources attached to one agent and derives the flags by which screens judge its
 * readiness. The agent gives the ids, the two list queries load the records, and the records are
 * read from the cache by id. describeSources then turns them into summaries, groups and flags, and
 * is run again only when the records change.
 */
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentQuery } from "../ai-agents/agents/agents.get";
import {
  type AiAgentSourceSummary,
  hasUsableSource,
  summarizeHubSource,
  summarizeLearnedSource,
} from "../ai-agents/agents/ai-agent-sources";
import { hubSourcesKeys } from "./hub/hub-sources.keys";
import { hubSourcesQuery } from "./hub/hub-sources.list";
import { type HubSource, isSourceLearning, type LearnedSource } from "./knowledge.types";
import { skillsKeys } from "./skills.keys";
import { skillsQuery } from "./skills.list";
import { useLearningPolling } from "./use-learning-polling";

const isLearning = ({ status }: AiAgentSourceSummary) => isSourceLearning(status);
const hasFailed = ({ status }: AiAgentSourceSummary) => status === "FAILED";

/**
 * Question-and-answer sources have no group or flags of their own. If one fails,
 * `hasAnyFailedSource` is true while the URL, file and article flags stay false.
 */
function describeSources(learned: readonly LearnedSource[], written: readonly HubSource[]) {
  const learnedSources = learned.map(summarizeLearnedSource);
  const ofType = (type: string) => written.filter((source) => source.type === type).map(summarizeHubSource);
  const urlSources = learnedSources.filter((source) => source.source_type === "URL");
  const fileSources = learnedSources.filter((source) => source.source_type === "FILE");
  const articleSources = ofType("ARTICLE");
  // Hub sources of other types than these two are left out, and so affect none of the flags.
  const sources: AiAgentSourceSummary[] = [...learnedSources, ...articleSources, ...ofType("QUESTION_ANSWER")];
  return {
    sources,
    urlSources,
    fileSources,
    articleSources,
    hasAtLeastOneUsableSource: hasUsableSource(sources),
    hasAtLeastOneCompletedSource: sources.some(({ status }) => status === "COMPLETED"),
    isAnySourceLearning: sources.some(isLearning),
    isAnyUrlSourceLearning: urlSources.some(isLearning),
    isAnyFileSourceLearning: fileSources.some(isLearning),
    isAnyArticleSourceLearning: articleSources.some(isLearning),
    hasAnyFailedSource: sources.some(hasFailed),
    isAnyUrlSourceFailed: urlSources.some(hasFailed),
    isAnyFileSourceFailed: fileSources.some(hasFailed),
    isAnyArticleSourceFailed: articleSources.some(hasFailed),
  };
}

interface Options {
  agentId: string;
  /** Reads the sources again every 15 seconds while one of the agent's is being learned. */
  withRefetch?: boolean;
}

/** What an AI agent can answer from, for the screens that judge whether it is ready. Suspends. */
export function useAiAgentSources({ agentId, withRefetch = false }: Options) {
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  // The agent's ids don't tell which kind a source is, so the same ids are looked up under both
  // kinds of key.
  const learned = useCachedEntities<LearnedSource>(agent.sources, skillsKeys.getSkill);
  const written = useCachedEntities<HubSource>(agent.sources, hubSourcesKeys.getSource);
  const lists = [skillsQuery.useSuspenseQuery(), hubSourcesQuery.useSuspenseQuery()];
  // The hook must run on every render, so polling is switched off with an empty array, in which no
  // source is learning, and not by skipping the call.
  useLearningPolling(withRefetch ? [...learned, ...written] : []);
  const description = useMemo(() => describeSources(learned, written), [learned, written]);
  return {
    ...description,
    /** Counts also sources whose record is missing. */
    attachedSourceCount: agent.sources.length,
    isFetching: lists.some(({ isFetching }) => isFetching),
  };
}
