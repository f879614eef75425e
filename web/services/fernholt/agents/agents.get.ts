import { unwrap } from "@/foundation/http/api-client";
import { createUpdateEverywhere } from "../../accounts/update-everywhere";
import { createRecordQuery } from "../create-record-query";
import type { FernholtAgent } from "../help-desk.types";
import { fernholtAgentsClient } from "./agents.instance";
import { fernholtAgentsKeys } from "./agents.keys";

/** The signed-in agent. */
export const ME = "me";

const query = createRecordQuery<FernholtAgent>({
  getKey: fernholtAgentsKeys.get,
  fetch: (id) => unwrap(fernholtAgentsClient().get(id)),
  freshness: "pushed",
});

/** One help-desk agent, known by the id of their account; without an id the signed-in one. */
export const fernholtAgentQuery = {
  ...query,
  ensure: (id = ME) => query.ensure(id),
  update: createUpdateEverywhere(query, ME, (agent) => agent.ID),
};
