/*
 * Nests the query keys, so that a refresh of an agent's `list` key also reaches the longer keys
 * that begin with it, but no single question under `get`.
 */
import type { QuestionsListParams } from "./questions.types";

const all = ["questions-api", "questions"];

export const questionsKeys = {
  list: (aiAgentId: string) => [...all, "list", aiAgentId],
  infinite: (params: QuestionsListParams) => [...questionsKeys.list(params.aiAgentId), "infinite", params],
  get: (id: string | null) => [...all, "get", id],
};
