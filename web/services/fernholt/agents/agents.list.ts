/*
 * Loads all agents with one request and offers them to components. The list query keeps the order
 * as ids, while each agent goes into the record cache; the hooks join the two again.
 */
import { unwrap } from "@/foundation/http/api-client";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createListQuery } from "@/foundation/query/resource";
import type { FernholtAgent } from "../help-desk.types";
import { fernholtAgentQuery } from "./agents.get";
import { fernholtAgentsClient } from "./agents.instance";
import { fernholtAgentsKeys } from "./agents.keys";

export const fernholtAgentsQuery = createListQuery({
  key: fernholtAgentsKeys.list,
  fetch: () => unwrap(fernholtAgentsClient().list()),
  // This id must match the one in `fernholtAgentsKeys.get`, by which the hooks look up each
  // record.
  getId: (agent) => agent.ID,
  setEntity: fernholtAgentQuery.set,
  freshness: "pushed",
});

/** Every help-desk agent; none while the list is loading or has failed. */
export const useFernholtAgents = (): FernholtAgent[] =>
  useCachedEntities(fernholtAgentsQuery.useQuery().data, fernholtAgentsKeys.get);

/**
 * For components under a Suspense boundary, which wait for the list instead of getting an empty
 * one.
 */
export const useSuspenseFernholtAgents = (): FernholtAgent[] =>
  useCachedEntities(fernholtAgentsQuery.useSuspenseQuery().data, fernholtAgentsKeys.get);
