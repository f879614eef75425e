/*
 * Offers the calls to the questions service through one shared client. Each is a POST with a JSON
 * body, even those that only read, and its endpoint follows the common prefix. The client is given
 * `QuestionsApiError` as the class of its errors.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../../auth/create-service-client";
import type { KnowledgeGapStatus, QuestionRecord, QuestionsRequest, QuestionsResponse } from "./questions.types";

export class QuestionsApiError extends ApiError {
  override name = "QuestionsApiError";
}

/** The questions that AI agents couldn't answer. */
export const questionsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/questions/",
    ErrorClass: QuestionsApiError,
  });
  return {
    // The calls return the client's result as it is; callers pass it through `unwrap` to get the
    // data.
    list: (json: QuestionsRequest) => client.post<QuestionsResponse>("list", { json }),
    get: (json: { id: string }) => client.post<QuestionRecord>("get", { json }),
    updateStatus: (json: { id: string; status: KnowledgeGapStatus }) =>
      client.post<QuestionRecord>("update-status", { json }),
  };
});
