/*
 * Lists and adds internal agents through a client of their own, and caches the list.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient, unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { authService } from "@/services/auth/auth.instance";
import { AgentsApiError } from "./agents-api.error";
import type { InternalAgent } from "./ai-agents.types";
import { AI_AGENTS_API } from "./ai-agents-api.constants";

export const internalAgentsClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/ai-agents/agents/",
    // Passed as a function, so building the client doesn't ask for a token yet.
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: AgentsApiError,
  });
  return {
    list: () => client.post<InternalAgent[]>("list", { json: {} }),
    // The input has no id; it comes back with the agent.
    add: (json: Omit<InternalAgent, "id">) => client.post<InternalAgent>("add", { json }),
  };
});

/** The product's own agents, such as the copilot. */
export const internalAgentsQuery = createEntityQuery<InternalAgent[], void>({
  // The key takes no parameter, so there is a single entry. Calling add doesn't update it.
  getKey: () => [AI_AGENTS_API, "agents-list"],
  fetch: () => unwrap(internalAgentsClient().list()),
});
