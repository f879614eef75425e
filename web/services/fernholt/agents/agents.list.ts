import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { fernholtAgentQuery } from "./agents.get";
import { fernholtAgentsClient } from "./agents.instance";
import { fernholtAgentsKeys } from "./agents.keys";

export const fernholtAgentsQuery = createListQuery({
  key: fernholtAgentsKeys.list,
  fetch: () => unwrap(fernholtAgentsClient().list()),
  getId: (agent) => agent.ID,
  setEntity: fernholtAgentQuery.set,
});
