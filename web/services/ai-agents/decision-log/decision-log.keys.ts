/*
 * Builds cache keys that share a prefix and end with the whole request, so different requests are
 * cached apart.
 */
import { PUBLIC_AI_AGENTS_API } from "../ai-agents-api.constants";
import type { DecisionLogRequest } from "./decision-log.types";

const all = [PUBLIC_AI_AGENTS_API, "decision-log"];

export const decisionLogKeys = {
  all,
  listSources: (request: DecisionLogRequest) => [...all, "list-sources", request],
  explain: (request: DecisionLogRequest) => [...all, "explain", request],
};
