/*
 * Holds the cache key of the license record, which takes no parameters.
 */
import { AGENT_CHAT_API } from "./agent-chat-api.constants";

export const licenseInfoKeys = {
  get: [AGENT_CHAT_API, "license-info"],
};
