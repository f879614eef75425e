/*
 * Offers the calls that list all routing statuses and set one, both over the same agent chat
 * client. They return the client's raw result, which callers unwrap.
 */
import { singleton } from "@/foundation/config/singleton";
import { createAgentChatClient } from "../create-agent-chat-client";
import type { AgentRoutingStatus, RoutingStatus } from "./routing-status.types";

export const routingStatusClient = singleton(() => {
  const client = createAgentChatClient();
  return {
    list: () => client.post<AgentRoutingStatus[]>("list_routing_statuses", { json: {} }),
    /** Without `agent_id`, sets the caller's own status. */
    set: (json: { agent_id?: string; status: RoutingStatus }) =>
      client.post<Record<string, never>>("set_routing_status", { json }),
  };
});
