import { useQuery } from "@tanstack/react-query";
import { questionsCountQueryOptions } from "@/services/knowledge/questions/questions.list";
import { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";

/** How many questions of an AI agent wait for an answer. Undefined while loading. */
export const useNeedsAnswerCount = (aiAgentId: string): number | undefined =>
  useQuery({
    ...questionsCountQueryOptions(aiAgentId, KnowledgeGapStatus.NEEDS_ANSWER),
    enabled: aiAgentId !== "",
  }).data;
