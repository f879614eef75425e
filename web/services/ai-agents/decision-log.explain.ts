import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient, unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { createEntityQuery } from "@/foundation/query/resource";
import { authService } from "@/services/auth/auth.instance";
import { AGENTS_PREFIX, PUBLIC_AI_AGENTS_API } from "./ai-agents-api.constants";
import type { DecisionLogExplanation, DecisionLogRequest, DecisionLogSource } from "./decision-log.types";

export class DecisionLogApiError extends ApiError {
  override name = "DecisionLogApiError";
}

const all = [PUBLIC_AI_AGENTS_API, "decision-log"];

export const decisionLogKeys = {
  all,
  listSources: (request: DecisionLogRequest) => [...all, "list-sources", request],
  explain: (request: DecisionLogRequest) => [...all, "explain", request],
};

export const decisionLogClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.ruxo,
    prefix: `${AGENTS_PREFIX}decision-log/`,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: DecisionLogApiError,
  });
  return {
    listSources: (json: DecisionLogRequest) => client.post<{ sources: DecisionLogSource[] }>("list-sources", { json }),
    explain: (json: DecisionLogRequest) => client.post<DecisionLogExplanation>("explain", { json }),
  };
});

/** Why an AI agent has answered as it did. */
export const decisionLogExplanationQuery = createEntityQuery<DecisionLogExplanation, DecisionLogRequest>({
  getKey: decisionLogKeys.explain,
  fetch: (request) => unwrap(decisionLogClient().explain(request)),
});
