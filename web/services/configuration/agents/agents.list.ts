import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { agentQuery, DEFAULT_AGENT_FIELDS } from "./agents.get";
import { agentsClient } from "./agents.instance";
import { agentsKeys } from "./agents.keys";

export const agentsQuery = createListQuery({
  key: agentsKeys.list,
  fetch: () => unwrap(agentsClient().list({ fields: DEFAULT_AGENT_FIELDS })),
  getId: (agent) => agent.id,
  setEntity: agentQuery.set,
});
