import { z } from "zod";
import { wire } from "../../core/endpoint";
import { controlApi } from "../../services/control";
import { beginConversation } from "../chats/customer-side";
import { findCustomer } from "../chats/stored-chat";

export const endpoints = [
  controlApi.post("/sample-chat", {
    body: z.object({}),
    response: wire<{ chat_id: string; thread_id: string; customer_id?: string }>(),
    handle({ backend, workspace: { mainAgentId: agentId } }) {
      const chat = beginConversation(backend, {
        name: "Jamie Rivers",
        email: "jamie.rivers@customer.example",
        text: "Hi! How long does the delivery take?",
        assignment: { agentId },
        properties: { chats: { onboarding_agent_id: agentId } },
      });
      return { chat_id: chat.id, thread_id: chat.thread.id, customer_id: findCustomer(chat)?.id };
    },
  }),
];
