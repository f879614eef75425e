/**
 * Builds the cache keys of written sources; the second element keeps entries apart that share an
 * id, such as a source and its text.
 */
const KNOWLEDGE_HUB_API = "knowledge-hub-api";

export const hubSourcesKeys = {
  list: [KNOWLEDGE_HUB_API, "sources-list", {}],
  getSource: (id: string | null) => [KNOWLEDGE_HUB_API, "get-source", id],
  getArticle: (id: string) => [KNOWLEDGE_HUB_API, "get-article", id],
  getQuestionAnswer: (id: string) => [KNOWLEDGE_HUB_API, "get-question-answer", id],
  getQuestionAnswerByQuestionId: (questionId: string) => [
    KNOWLEDGE_HUB_API,
    "get-question-answer-by-question-id",
    questionId,
  ],
};
