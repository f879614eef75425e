/*
 * Fetches an explanation and caches it. One request object both builds the key and goes to the
 * server, so the entry matches what was asked.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { decisionLogClient } from "./decision-log.instance";
import { decisionLogKeys } from "./decision-log.keys";
import type { DecisionLogExplanation, DecisionLogRequest } from "./decision-log.types";

/** Why an AI agent has answered as it did. */
export const decisionLogExplanationQuery = createEntityQuery<DecisionLogExplanation, DecisionLogRequest>({
  getKey: decisionLogKeys.explain,
  fetch: (request) => unwrap(decisionLogClient().explain(request)),
});
