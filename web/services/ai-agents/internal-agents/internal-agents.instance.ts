/*
 * Lists and adds internal agents over one service client. Both operations are POST requests with a
 * JSON body, even the listing, which sends an empty object.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../../auth/create-service-client";
import { AgentsApiError } from "../agents/agents-api.error";
import type { InternalAgent } from "../ai-agents.types";

export const internalAgentsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/ai-agents/agents/",
    ErrorClass: AgentsApiError,
  });
  return {
    list: () => client.post<InternalAgent[]>("list", { json: {} }),
    // The caller leaves out the id, which the response carries.
    add: (json: Omit<InternalAgent, "id">) => client.post<InternalAgent>("add", { json }),
  };
});
