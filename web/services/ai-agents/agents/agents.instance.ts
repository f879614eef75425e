import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../../auth/create-service-client";
import type { AiAgentChanges, AiAgentRecord, KnowledgeQuestionsRequest, SuggestedQuestions } from "../ai-agents.types";
import { AGENTS_PREFIX } from "../ai-agents-api.constants";
import { AgentsApiError } from "./agents-api.error";

/** Generating questions is slow, so it has a longer timeout. */
const QUESTIONS_TIMEOUT = 30_000;

/** The agents that answer customers. Every call is a POST, also those that only read. */
export const aiAgentsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: AGENTS_PREFIX,
    ErrorClass: AgentsApiError,
  });
  return {
    list: () => client.post<AiAgentRecord[]>("list", { json: {} }),
    get: (json: { id: string }) => client.post<AiAgentRecord>("get", { json }),
    create: (json: Omit<AiAgentChanges, "id">) => client.post<AiAgentRecord>("create", { json }),
    patch: (json: AiAgentChanges) => client.post<AiAgentRecord>("patch", { json }),
    delete: (json: { id: string }) => client.post<string>("delete", { json, responseType: "text" }),
    /** Takes a form with the image as `avatar` and the agent's `id`. */
    uploadAvatar: (body: FormData) => client.post<AiAgentRecord>("upload-avatar", { body }),
    updateStatus: (json: { id: string; enabled: boolean }) =>
      client.post<{ enabled: boolean }>("update-status", { json }),
    generateWebsiteQuestions: (json: { id: string }) =>
      client.post<SuggestedQuestions>("website-questions/generate", { json }),
    generateKnowledgeQuestions: (json: KnowledgeQuestionsRequest) =>
      client.post<SuggestedQuestions>("knowledge-questions/generate", {
        json,
        dontRetry: true,
        signal: AbortSignal.timeout(QUESTIONS_TIMEOUT),
      }),
  };
});
