import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { decisionLogClient } from "./decision-log.instance";
import { decisionLogKeys } from "./decision-log.keys";
import { type DecisionLogExplanation, type DecisionLogRequest, DecisionLogStatus } from "./decision-log.types";

/** An explanation is written after the reply, so it is fetched again until it is final. */
export const EXPLANATION_POLLS = { interval: 2000, limit: 15 };

export const isExplanationFinal = ({ status }: DecisionLogExplanation): boolean =>
  status !== DecisionLogStatus.Incomplete;

/** Why an AI agent has answered as it did. */
export const decisionLogExplanationQuery = createEntityQuery<DecisionLogExplanation, DecisionLogRequest>({
  getKey: decisionLogKeys.explain,
  fetch: (request) => unwrap(decisionLogClient().explain(request)),
  freshness: "fixed",
});
