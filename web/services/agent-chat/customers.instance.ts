/*
 * Posts customer reads, edits and bans to the agent chat service as JSON, through one client that
 * customersClient builds and hands out behind three typed calls.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { AGENT_CHAT_PREFIX } from "./agent-chat-api.constants";
import { AgentChatApiError } from "./agent-chat-api.error";
import type { Customer, CustomerChanges } from "./customer.types";

export const customersClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix: AGENT_CHAT_PREFIX,
    // Passed as a function so that the token is asked for when credentials are needed, not fixed
    // while the client is built.
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: AgentChatApiError,
  });
  return {
    get: (json: { id: string }) => client.post<Customer>("get_customer", { json }),
    update: (json: CustomerChanges) => client.post<Customer>("update_customer", { json }),
    ban: (json: { id: string; ban: { days: number } }) => client.post<Record<string, never>>("ban_customer", { json }),
  };
});
