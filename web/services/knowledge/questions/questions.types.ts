export const KnowledgeGapStatus = { NEEDS_ANSWER: "needs_answer", ANSWERED: "answered", SKIPPED: "skipped" } as const;
export type KnowledgeGapStatus = (typeof KnowledgeGapStatus)[keyof typeof KnowledgeGapStatus];

/** A topic that customers asked an AI agent about and that its knowledge didn't cover. */
export interface QuestionRecord {
  id: string;
  /** The topic, worded as one question. */
  main_question: string;
  /** How many times it was asked. */
  frequency: number;
  sub_questions: { question: string; chat_id: string; thread_id: string }[];
  status: KnowledgeGapStatus;
  resolution_rate: number;
}

export type SortOrder = "asc" | "desc";

export interface QuestionsListParams {
  aiAgentId: string;
  status: KnowledgeGapStatus;
  /** By how often a question was asked. */
  sortOrder?: SortOrder;
  pageSize?: number;
  includeTotal?: boolean;
}

export interface QuestionsRequest {
  filters: { ai_agent_id: string; status: KnowledgeGapStatus; include_total: boolean };
  /** Pages count from 1. */
  pagination: { page: number; page_size: number };
  sort_order: SortOrder;
}

export interface QuestionsPagination {
  page: number;
  has_next: boolean;
  has_previous: boolean;
  total?: number;
}

export interface QuestionsResponse {
  items: QuestionRecord[];
  pagination: QuestionsPagination;
  sort: { order: SortOrder };
}
