/*
 * Holds the cache key under which the internal agents are listed.
 */
import { AI_AGENTS_API } from "../ai-agents-api.constants";

export const internalAgentsKeys = {
  list: [AI_AGENTS_API, "agents-list"],
};
