/*
 * Wraps the agent endpoints of the configuration API in typed methods, each of which posts JSON to
 * one named action. The base URL, prefix, credentials and error class are set once on the
 * underlying client, so the methods differ only in action, body and response type.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import type { ConfigurationAgent, ConfigurationAgentField } from "./configuration.types";
import { CONFIGURATION_PREFIX } from "./configuration-api.constants";
import { ConfigurationApiError } from "./configuration-api.error";

/**
 * Only the id is required, and it tells which agent is meant. account_id is left out, so it can't
 * be sent as a change.
 */
export type AgentChanges = Pick<ConfigurationAgent, "id"> & Partial<Omit<ConfigurationAgent, "id" | "account_id">>;

export const agentsClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix: CONFIGURATION_PREFIX,
    // Passed as a function, so that the client can ask for a token when it needs one instead of
    // holding one read at creation.
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: ConfigurationApiError,
  });
  return {
    // Without an argument an empty object is posted, which names no fields.
    list: (json: { fields?: ConfigurationAgentField[] } = {}) =>
      client.post<ConfigurationAgent[]>("list_agents", { json }),
    get: (json: { id: string; fields?: ConfigurationAgentField[] }) =>
      client.post<ConfigurationAgent>("get_agent", { json }),
    create: (json: Omit<AgentChanges, "id"> & { id: string }) => client.post<{ id: string }>("create_agent", { json }),
    update: (json: AgentChanges) => client.post<Record<string, never>>("update_agent", { json }),
    // The response has room for an error per request, so a call that succeeds as a whole can still
    // contain failed changes.
    batchUpdate: (json: { requests: AgentChanges[] }) =>
      client.post<{ responses: ({ error?: unknown } | null)[] }>("batch_update_agents", { json }),
    delete: (json: { id: string }) => client.post<Record<string, never>>("delete_agent", { json }),
    suspend: (json: { id: string }) => client.post<Record<string, never>>("suspend_agent", { json }),
    unsuspend: (json: { id: string }) => client.post<Record<string, never>>("unsuspend_agent", { json }),
    requestUnsuspension: () => client.post<Record<string, never>>("request_agent_unsuspension", { json: {} }),
    approve: (json: { id: string }) => client.post<Record<string, never>>("approve_agent", { json }),
    batchApprove: (json: { requests: { id: string }[] }) => client.post("batch_approve_agents", { json }),
  };
});
