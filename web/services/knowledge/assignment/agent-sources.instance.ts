import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../../auth/create-service-client";

/** An error while changing which sources an AI agent has. */
class AgentSourcesApiError extends ApiError {
  override name = "SourcesApiError";
}

export interface AgentSources {
  /** The AI agent. */
  id: string;
  sources: string[];
}

/** Gives sources to AI agents, and takes them away. The sources themselves stay. */
export const agentSourcesClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/agents/sources/",
    ErrorClass: AgentSourcesApiError,
  });
  return {
    add: (json: AgentSources) => client.post("add", { json, kind: "change" }),
    remove: (json: AgentSources) => client.post("remove", { json }),
  };
});
