/*
 * Starts the sample chat that shows a new user what a customer's question looks like. Both routes
 * create it through the same helper, assigned to an agent and marked with that agent in its
 * properties. The onboarding route reuses a marked chat, while the control route starts another on
 * each call.
 */
import { z } from "zod";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { controlApi } from "../../services/control";
import { ruxoApi } from "../../services/ruxo";
import { beginConversation } from "../chats/customer-side";
import { findCustomer, type StoredChat } from "../chats/stored-chat";

/**
 * `onboarding_agent_id` is the mark by which the chat is recognized later; without it, each
 * request to the onboarding route would start a new one.
 */
const startSampleChat = (backend: Backend, agentId: string): StoredChat =>
  beginConversation(backend, {
    name: "Jamie Rivers",
    email: "jamie.rivers@customer.example",
    text: "Hi! How long does the delivery take?",
    assignment: { agentId },
    properties: { chats: { onboarding_agent_id: agentId } },
  });

export const endpoints = [
  // The workspace gets one, for whoever asks first.
  ruxoApi.post("/ruxa-onboarding/api/sample-chat", {
    response: wire<{ chat_id: string }>(),
    handle({ backend, workspace, account }) {
      // Any marked chat will do, whichever agent it names, so a second teammate gets the first
      // one's chat, as does one started through the control route.
      const known = [...workspace.chats.values()].find(({ properties }) => properties.chats?.onboarding_agent_id);
      return { chat_id: (known ?? startSampleChat(backend, account.email)).id };
    },
  }),

  controlApi.post("/sample-chat", {
    body: z.object({}),
    response: wire<{ chat_id: string; thread_id: string; customer_id?: string }>(),
    handle({ backend, workspace: { mainAgentId: agentId } }) {
      const chat = startSampleChat(backend, agentId);
      return { chat_id: chat.id, thread_id: chat.thread.id, customer_id: findCustomer(chat)?.id };
    },
  }),
];
