/*
 * Creates a service client with the configured base address, the agent chat prefix and
 * AgentChatApiError as its error class; each call makes another.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { AGENT_CHAT_PREFIX } from "./agent-chat-api.constants";
import { AgentChatApiError } from "./agent-chat-api.error";

export const createAgentChatClient = () =>
  createServiceClient({
    baseURL: getConfig().api.quintaro,
    prefix: AGENT_CHAT_PREFIX,
    ErrorClass: AgentChatApiError,
  });
