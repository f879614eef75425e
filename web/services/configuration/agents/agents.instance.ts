/*
 * Offers the agent actions of the configuration API as typed methods on one client. The queries
 * for one agent and for the list read through it, and the access mutations write through it.
 * Callers unwrap the responses themselves.
 */
import { singleton } from "@/foundation/config/singleton";
import type { ConfigurationAgent, ConfigurationAgentField } from "../configuration.types";
import { createConfigurationClient } from "../create-configuration-client";

/**
 * An update names its agent by id and carries just the properties to change; account_id can't be
 * among them.
 */
export type AgentChanges = Pick<ConfigurationAgent, "id"> & Partial<Omit<ConfigurationAgent, "id" | "account_id">>;

/** One response for each request, in the same order. */
export interface BatchResponses {
  /**
   * A null entry, or one without an error, is taken as a success when approvals are processed.
   */
  responses: ({ error?: unknown } | null)[];
}

export const agentsClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    list: (json: { fields?: ConfigurationAgentField[] } = {}) =>
      client.post<ConfigurationAgent[]>("list_agents", { json }),
    get: (json: { id: string; fields?: ConfigurationAgentField[] }) =>
      client.post<ConfigurationAgent>("get_agent", { json }),
    // The id is mandatory here as well, so the caller chooses it and the server doesn't assign it.
    create: (json: Omit<AgentChanges, "id"> & { id: string }) => client.post<{ id: string }>("create_agent", { json }),
    update: (json: AgentChanges) => client.post<Record<string, never>>("update_agent", { json }),
    batchUpdate: (json: { requests: AgentChanges[] }) => client.post<BatchResponses>("batch_update_agents", { json }),
    delete: (json: { id: string }) => client.post<Record<string, never>>("delete_agent", { json }),
    suspend: (json: { id: string }) => client.post<Record<string, never>>("suspend_agent", { json }),
    unsuspend: (json: { id: string }) => client.post<Record<string, never>>("unsuspend_agent", { json }),
    // Takes no id and posts an empty body.
    requestUnsuspension: () => client.post<Record<string, never>>("request_agent_unsuspension", { json: {} }),
    approve: (json: { id: string }) => client.post<Record<string, never>>("approve_agent", { json }),
    // Can succeed as a whole while single approvals fail, so callers must look at each response.
    batchApprove: (json: { requests: { id: string }[] }) =>
      client.post<BatchResponses>("batch_approve_agents", { json }),
  };
});
