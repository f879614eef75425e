import { hubSourcesQuery } from "./hub/hub-sources.list";
import { isSourceLearning, type KnowledgeSource } from "./knowledge.types";
import { LEARNING_POLL_INTERVAL } from "./knowledge-freshness";
import { skillsQuery } from "./skills.list";

/** Reads all sources again every 15 seconds while one of these is being learned, since no push tells when it is done. */
export function useLearningPolling(sources: readonly Pick<KnowledgeSource, "status">[]): void {
  const refetchInterval = sources.some(({ status }) => isSourceLearning(status)) && LEARNING_POLL_INTERVAL;
  skillsQuery.useQuery({ refetchInterval });
  hubSourcesQuery.useQuery({ refetchInterval });
}
