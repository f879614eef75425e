/*
 * Defines the query for a single agent and the fields that are requested for it.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type ConfigurationAgent, ConfigurationAgentField } from "../configuration.types";
import { agentsClient } from "./agents.instance";
import { agentsKeys } from "./agents.keys";

const {
  JobTitle,
  MaxChatsCount,
  WorkScheduler,
  AwaitingApproval,
  Suspended,
  Groups,
  Notifications,
  LastLogout,
  EmailSubscriptions,
} = ConfigurationAgentField;

/**
 * The list query requests these fields too and stores its agents as entries of agentQuery, so both
 * need the same set or entries would differ by origin.
 */
export const DEFAULT_AGENT_FIELDS: ConfigurationAgentField[] = [
  JobTitle,
  MaxChatsCount,
  WorkScheduler,
  AwaitingApproval,
  Suspended,
  Groups,
  Notifications,
  LastLogout,
  EmailSubscriptions,
];

export const agentQuery = createEntityQuery<ConfigurationAgent>({
  getKey: agentsKeys.get,
  fetch: (id) => unwrap(agentsClient().get({ id, fields: DEFAULT_AGENT_FIELDS })),
  freshness: "pushed",
});
