/*
 * Fetches and caches sources per request, so one reply and its whole conversation have separate
 * entries.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { decisionLogClient } from "./decision-log.instance";
import { decisionLogKeys } from "./decision-log.keys";
import type { DecisionLogRequest, DecisionLogSource } from "./decision-log.types";

/** The knowledge sources that an AI agent's reply was based on. */
export const decisionLogSourcesQuery = createEntityQuery<DecisionLogSource[], DecisionLogRequest>({
  getKey: decisionLogKeys.listSources,
  // Unwrapped before caching, so that readers get the array itself.
  fetch: async (request) => (await unwrap(decisionLogClient().listSources(request))).sources,
  freshness: "fixed",
});
