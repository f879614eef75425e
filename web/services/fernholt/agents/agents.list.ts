import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { fernholtAgentQuery, fernholtAgentsClient, fernholtAgentsKeys } from "./agents.get";

export const fernholtAgentsQuery = createListQuery({
  key: fernholtAgentsKeys.list,
  fetch: () => unwrap(fernholtAgentsClient().list()),
  getId: (agent) => agent.ID,
  setEntity: fernholtAgentQuery.set,
});
