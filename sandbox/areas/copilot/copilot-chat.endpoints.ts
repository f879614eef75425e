/*
 * Serves the Copilot's chat: one endpoint lists a stored thread, the other answers a message and
 * streams the answer as server-sent events. The answer is complete before the stream begins, which
 * then sends the activity, the growing text, the full text and the sources. Threads are kept by
 * account and context, so both endpoints have to build the same key.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { streamSSE } from "hono/streaming";
import { z } from "zod";
import {
  type CopilotHistoryEvent,
  CopilotStreamAction,
  type CopilotStreamMessage,
} from "@/services/copilot/copilot-chat.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { authenticateChatAgent } from "../../services/quintaro";
import { ruxoApi } from "../../services/ruxo";
import { findChat } from "../chats/find-chat";
import { answerQuestion } from "./copilot-answers";

const PATH = "/nlp-gateway/v3/agents/copilot";
/**
 * Milliseconds. The pauses make a finished answer arrive bit by bit.
 */
const THINKING_PAUSE = 300;
const WORD_PAUSE = 15;

export const endpoints = [
  ruxoApi.post(`${PATH}/history`, {
    body: z.object({ context_id: z.string() }),
    response: wire<{ events: CopilotHistoryEvent[] }>(),
    handle: ({ workspace, account, body }) => ({
      events: workspace.copilotThreads.get(`${account.account_id}/${body.context_id}`) ?? [],
    }),
  }),

  ruxoApi.post(`${PATH}/chat`, {
    body: z.object({
      message: z.string().min(1),
      context: z.object({
        entity_mode: z.enum(["chat", "ticket", "customer"]),
        context_id: z.string(),
        customer_id: z.string(),
        page: z.string(),
      }),
    }),
    handle({ backend, workspace, account, token, body, c }) {
      const { entity_mode, context_id } = body.context;
      // Called for what it refuses, as the result isn't used. It comes first so that a refused
      // request leaves no question in the thread.
      if (entity_mode === "chat") findChat({ workspace, ...authenticateChatAgent(backend, token) }, context_id);
      const { activity, text, sources = [] } = answerQuestion(workspace, body);
      const key = `${account.account_id}/${context_id}`;
      const thread = workspace.copilotThreads.get(key) ?? [];
      workspace.copilotThreads.set(key, thread);
      // Stored before the stream starts, so the question stays in the history even if the client
      // leaves at once.
      thread.push({ id: newId(), author: "agent", text: body.message, sources: [], is_cancelled: false });

      return streamSSE(c, async (stream) => {
        const send = (message: CopilotStreamMessage) => stream.writeSSE({ data: JSON.stringify(message) });
        await send({
          action: CopilotStreamAction.SkillExecution,
          displayContext: { title: activity, type: "THINKING" },
        });
        await sleep(THINKING_PAUSE);
        let written = "";
        // Each piece keeps the space after its word, and each message has the whole text so far:
        // "Hi there" is sent as "Hi " and then "Hi there".
        for (const word of text.match(/\S+\s*/g) ?? []) {
          if (stream.aborted) break;
          written += word;
          await send({ action: CopilotStreamAction.PartialTextMessage, text: written });
          await sleep(WORD_PAUSE);
        }
        // After an early stop the history gets the part that was written, marked as cancelled
        // because it differs from the full text. If nothing was written, there is no entry.
        if (written)
          thread.push({ id: newId(), author: "copilot", text: written, sources, is_cancelled: written !== text });
        await send({ action: CopilotStreamAction.TextMessage, text });
        await send({ action: CopilotStreamAction.Sources, sources });
      });
    },
  }),
];
