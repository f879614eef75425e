/*
 * Lets a caller play the customer over HTTP: open a chat, write in it, read it back and apply the
 * timeouts. The handlers are thin wrappers around `./customer-side` and `./timeouts`, and an
 * unknown chat id fails in `found`.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import { controlApi } from "../../services/control";
import { beginConversation, type CustomerMessage, sayAsCustomer, toCustomerView } from "./customer-side";
import { findCustomer } from "./stored-chat";
import { applyChatTimeouts } from "./timeouts";

export const endpoints = [
  controlApi.post("/chats", {
    body: z.object({
      name: z.string().optional(),
      text: nonBlank,
      assign: z.enum(["agent", "queue", "none"]).default("agent"),
    }),
    response: wire<{ chat_id: string; thread_id: string; customer_id?: string }>(),
    handle({ backend, workspace, body: { assign, ...message } }) {
      // `agent` becomes the id of the main agent, while `queue` and `none` pass through as they
      // are. A body with only a `text` therefore opens a chat assigned to the main agent.
      const assignment = assign === "agent" ? { agentId: workspace.mainAgentId } : assign;
      const chat = beginConversation(backend, { ...message, assignment });
      return { chat_id: chat.id, thread_id: chat.thread.id, customer_id: findCustomer(chat)?.id };
    },
  }),

  controlApi.post("/quiet", {
    body: z.object({ minutes: z.number() }),
    // The callback gives the same number of minutes whatever it is asked about.
    handle: ({ backend, body }) => applyChatTimeouts(backend, () => body.minutes),
  }),

  controlApi.post("/chats/:id/messages", {
    body: z.object({ text: nonBlank }),
    response: wire<{ event_id: string }>(),
    // The checks in `sayAsCustomer` apply here too, and writing to a closed chat starts a new
    // thread.
    handle: ({ backend, workspace, params, body }) => ({
      event_id: sayAsCustomer(backend, found(workspace.chats.get(params.id), "Chat"), body.text).id,
    }),
  }),

  controlApi.get("/chats/:id", {
    response: wire<{ active: boolean; messages: Pick<CustomerMessage, "from" | "text">[] }>(),
    handle({ workspace, params }) {
      const { active, messages } = toCustomerView(found(workspace.chats.get(params.id), "Chat"));
      // Ids, times and buttons are dropped; a file remains visible through its name, which is its
      // text.
      return { active, messages: messages.map(({ from, text }) => ({ from, text })) };
    },
  }),
];
