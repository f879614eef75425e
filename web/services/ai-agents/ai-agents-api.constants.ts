/** First element of the cache keys of internal agents and knowledge sources. */
export const AI_AGENTS_API = "ai-agents-api";

/** First element of the cache keys of the agents that answer customers. */
export const PUBLIC_AI_AGENTS_API = "public-ai-agents-api";

export const AGENTS_PREFIX = "nlp-gateway/v3/agents/";
