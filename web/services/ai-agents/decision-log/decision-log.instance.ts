/*
 * Creates the client that asks what an AI agent's answers were based on and why they were given.
 * Both methods post the same kind of request.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../../auth/create-service-client";
import { AGENTS_PREFIX } from "../ai-agents-api.constants";
import type { DecisionLogExplanation, DecisionLogRequest, DecisionLogSource } from "./decision-log.types";

export class DecisionLogApiError extends ApiError {
  override name = "DecisionLogApiError";
}

export const decisionLogClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: `${AGENTS_PREFIX}decision-log/`,
    ErrorClass: DecisionLogApiError,
  });
  return {
    // The list comes wrapped in an object, which decisionLogSourcesQuery removes.
    listSources: (json: DecisionLogRequest) => client.post<{ sources: DecisionLogSource[] }>("list-sources", { json }),
    // The status may still be incomplete; isExplanationFinal tells.
    explain: (json: DecisionLogRequest) => client.post<DecisionLogExplanation>("explain", { json }),
  };
});
