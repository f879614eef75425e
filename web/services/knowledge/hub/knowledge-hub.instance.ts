/*
 * Wraps the calls for written sources in one typed client, in which each method sends its argument
 * as the JSON body. The methods hand back the result of `client.post` as it is, and the queries
 * and mutations that use them apply `unwrap` or `unwrapDeletion`.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../../auth/create-service-client";
import type { HubArticle, HubQuestionAnswer, HubSource } from "../knowledge.types";

export class KnowledgeHubApiError extends ApiError {
  override name = "KnowledgeHubApiError";
}

export interface ArticleText {
  name: string;
  /** Markdown. */
  content: string;
}

export interface NewQuestionAnswer {
  question: string;
  answer: string;
  /** The knowledge gap that it closes. */
  question_id: string | null;
  /** The AI agent that gets it. */
  agent_id: string;
}

/**
 * Any mix of question, answer and knowledge gap can be changed, but the agent can't be: `agent_id`
 * is left out of the type.
 */
export type QuestionAnswerChanges = { source_id: string } & Partial<Omit<NewQuestionAnswer, "agent_id">>;

/** The articles, and questions with answers, that teammates write for AI agents. Every call is a POST. */
export const knowledgeHubClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/sources/",
    ErrorClass: KnowledgeHubApiError,
  });
  return {
    // Called without an argument it sends `{}`, which sets no filter; `hubSourceQuery` passes a
    // `source_id` to get one source.
    list: (json: { filters?: { source_id: string } } = {}) => client.post<{ sources: HubSource[] }>("list", { json }),
    addArticle: (json: ArticleText) => client.post<HubSource>("add-article", { json }),
    // The answer is typed as source and text in one, so a single update can refresh both cached
    // entries.
    updateArticle: (json: { id: string } & Partial<ArticleText>) =>
      client.post<HubSource & HubArticle>("update-article", { json }),
    getArticle: (json: { source_id: string }) => client.post<HubArticle>("get-article", { json }),
    addQuestionAnswer: (json: NewQuestionAnswer) => client.post<HubQuestionAnswer>("add-question-answer", { json }),
    updateQuestionAnswer: (json: QuestionAnswerChanges) =>
      client.post<HubQuestionAnswer>("update-question-answer", { json }),
    // A pair can be looked up by its own id or by the knowledge gap that it answers.
    getQuestionAnswer: (json: { source_id: string } | { question_id: string }) =>
      client.post<HubQuestionAnswer>("get-question-answer", { json }),
    synchronize: (json: { ids: string[] }) => client.post("synchronize", { json }),
    delete: (json: { id: string }) => client.post("delete", { json }),
  };
});
