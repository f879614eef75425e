/*
 * Handles what agents do to the events of a chat: sending, typing, sharing a draft, marking as
 * seen and changing properties. Handlers that name a chat look it up for the caller first, which
 * throws if access is refused, and then change the stored chat and push the change. Sending also
 * keeps a memory in the workspace, so a repeated request gets its first answer.
 */
import { z } from "zod";
import type { SocketActions } from "@/services/agent-chat/socket.types";
import { wire } from "../../core/endpoint";
import { dateTime, strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import { chatAction } from "../../services/quintaro";
import { markSeen, postEvent, showTyping } from "./events";
import { findChat, findOwnChat, findThread } from "./find-chat";
import { newEvent, toEventDraft, visibility } from "./new-event";
import { mergeProperties, namespacedProperties } from "./properties";

const REMEMBERED_REQUESTS = 10_000;

export const endpoints = [
  chatAction("send_event", {
    body: z.object({ chat_id: z.string(), event: newEvent }),
    response: wire<SocketActions["send_event"]["response"]>(),
    handle({ backend, workspace, agent, cause, body }) {
      const chat = findOwnChat({ workspace, agent }, body.chat_id);
      // A page that missed the response sends the request again, perhaps over a new socket.
      const { sentEvents } = workspace;
      // Request ids are only told apart per agent, hence the agent in the key. Without a cause
      // there is no key, and each call posts a new event.
      const key = cause && `${agent.id} ${cause.requestId}`;
      const known = key && sentEvents.get(key);
      if (known) return { event_id: known };
      const event = postEvent(backend, chat, toEventDraft(workspace, body.event, agent.id), cause);
      if (key) sentEvents.set(key, event.id);
      // A Map iterates in insertion order, so the first key is the oldest. One deletion is enough,
      // because a call adds at most one entry.
      const [oldest] = sentEvents.keys();
      if (oldest && sentEvents.size > REMEMBERED_REQUESTS) sentEvents.delete(oldest);
      return { event_id: event.id };
    },
  }),

  chatAction("send_typing_indicator", {
    body: z.object({ chat_id: z.string(), is_typing: z.boolean(), visibility }),
    handle({ backend, body, ...request }) {
      const chat = findOwnChat(request, body.chat_id);
      if (body.is_typing) chat.typedAt = new Date().toISOString();
      showTyping(backend, chat, request.agent.id, body.is_typing, body.visibility);
    },
  }),

  chatAction("multicast", {
    body: z.object({
      recipients: z.object({ agents: z.object({ ids: strings }) }),
      content: z.object({ is_typing: z.boolean(), thread_id: z.string(), message: z.string() }),
    }),
    handle({ pushes, agent, body: { recipients, content } }) {
      // The body schema strips unknown keys, so spreading the content last cannot override the
      // sneak peek flag.
      pushes.send(
        "incoming_multicast",
        { author_id: agent.id, content: { agent_message_sneak_peek: true, ...content } },
        { agentIds: recipients.agents.ids },
      );
    },
  }),

  chatAction("mark_events_as_seen", {
    body: z.object({ chat_id: z.string(), seen_up_to: dateTime }),
    handle({ backend, body, ...request }) {
      // `findChat` is enough here, since `markSeen` ignores callers who are not among the chat's
      // users.
      markSeen(backend, findChat(request, body.chat_id), request.agent.id, body.seen_up_to);
    },
  }),

  chatAction("update_event_properties", {
    body: z.object({
      chat_id: z.string(),
      thread_id: z.string().optional(),
      event_id: z.string(),
      properties: namespacedProperties,
    }),
    handle({ pushes, cause, body, ...request }) {
      const chat = findChat(request, body.chat_id);
      const thread = findThread(chat, body.thread_id);
      const event = found(
        thread.events.find(({ id }) => id === body.event_id),
        "Event",
      );
      event.properties = mergeProperties(event.properties ?? {}, body.properties);
      // The thread id comes after the spread because the request may omit it, in which case the
      // newest thread was changed.
      pushes.send("event_properties_updated", { ...body, thread_id: thread.id }, { chatId: chat.id, cause });
    },
  }),
];
