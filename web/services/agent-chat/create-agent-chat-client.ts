import { getConfig } from "@/foundation/config/config.instance";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { AGENT_CHAT_PREFIX } from "./agent-chat-api.constants";
import { AgentChatApiError } from "./agent-chat-api.error";

export const createAgentChatClient = () =>
  createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix: AGENT_CHAT_PREFIX,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: AgentChatApiError,
  });
