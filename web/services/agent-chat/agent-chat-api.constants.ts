/** First element of every cache key of this service. */
export const AGENT_CHAT_API = "agent-chat-api";

/** Actions of all resources but those that need a newer version. */
export const AGENT_CHAT_PREFIX = "v3.5/agent/action";
