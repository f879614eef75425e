/*
 * Builds the cache keys for the status list and for single agents.
 */
import { AGENT_CHAT_API } from "../agent-chat-api.constants";

export const routingStatusKeys = {
  listRoutingStatuses: [AGENT_CHAT_API, "routing-statuses", {}],
  // The id is used as given, so another case makes another key.
  getRoutingStatus: (agentId: string | null) => [AGENT_CHAT_API, "agents", agentId, "routing-status"],
};
