import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import type { ConfigurationAgent } from "../configuration.types";
import { agentQuery, DEFAULT_AGENT_FIELDS } from "./agents.get";
import { agentsClient } from "./agents.instance";
import { agentsKeys } from "./agents.keys";

export const agentsQuery = createListQuery({
  key: agentsKeys.list,
  fetch: () => unwrap(agentsClient().list({ fields: DEFAULT_AGENT_FIELDS })),
  getId: (agent) => agent.id,
  setEntity: agentQuery.set,
});

/** The accounts of people who have asked to join. The organization lists them, but they aren't teammates yet. */
export const getRequesterIds = (agents: readonly ConfigurationAgent[]): string[] =>
  agents.flatMap(({ awaiting_approval, account_id }) => (awaiting_approval ? account_id : []));
