/*
 * Changes the properties and tags of chats and threads. Thread requests go through `findTarget`,
 * which checks access and gives both the thread and the audience of the push. Each handler then
 * replaces the stored value and pushes the request body, so clients receive the change and not the
 * full state. Chat properties work differently: of those, only the pinned flag is pushed, as
 * routing of the newest thread.
 */
import { z } from "zod";
import type { HandlerContext } from "../../core/endpoint";
import { strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import { type ChatCaller, chatAction } from "../../services/quintaro";
import { updateRouting } from "./events";
import { findChat, findThread } from "./find-chat";
import { dropProperties, mergeProperties, namespacedProperties } from "./properties";

const threadIds = z.object({ chat_id: z.string(), thread_id: z.string() });
const threadTag = threadIds.extend({ tag: z.string() });

/** Returns the thread that a request names, and the audience of pushes about it. */
function findTarget(request: HandlerContext & ChatCaller & { body: z.output<typeof threadIds> }) {
  const chat = findChat(request, request.body.chat_id);
  return { thread: findThread(chat, request.body.thread_id), audience: { chatId: chat.id, cause: request.cause } };
}

export const endpoints = [
  chatAction("update_chat_properties", {
    body: z.object({ id: z.string(), properties: namespacedProperties }),
    handle({ body, ...request }) {
      const chat = findChat(request, body.id);
      chat.properties = mergeProperties(chat.properties, body.properties);
      // Property values are not checked by the schema, so anything but a boolean is stored without
      // touching the routing.
      const pinned = body.properties.routing?.pinned;
      if (typeof pinned === "boolean") updateRouting(request.backend, chat, { pinned }, request.cause);
    },
  }),

  chatAction("update_thread_properties", {
    body: threadIds.extend({ properties: namespacedProperties }),
    handle(request) {
      const { thread, audience } = findTarget(request);
      thread.properties = mergeProperties(thread.properties, request.body.properties);
      request.pushes.send("thread_properties_updated", request.body, audience);
    },
  }),

  chatAction("delete_thread_properties", {
    body: threadIds.extend({ properties: z.record(z.string(), strings) }),
    handle(request) {
      const { thread, audience } = findTarget(request);
      thread.properties = dropProperties(thread.properties, request.body.properties);
      request.pushes.send("thread_properties_deleted", request.body, audience);
    },
  }),

  chatAction("tag_thread", {
    body: threadTag,
    handle(request) {
      const { thread, audience } = findTarget(request);
      // Tagging twice is harmless: it neither adds a duplicate nor pushes. Only tags that are new
      // to the thread must exist in the workspace.
      if (thread.tags.includes(request.body.tag)) return;
      found(
        request.workspace.tags.find(({ name }) => name === request.body.tag),
        "Tag",
      );
      thread.tags = [...thread.tags, request.body.tag];
      request.pushes.send("thread_tagged", request.body, audience);
    },
  }),

  chatAction("untag_thread", {
    body: threadTag,
    handle(request) {
      const { thread, audience } = findTarget(request);
      // The workspace's tags are not consulted, so a tag that no longer exists there can still be
      // taken off.
      if (!thread.tags.includes(request.body.tag)) return;
      thread.tags = thread.tags.filter((tag) => tag !== request.body.tag);
      request.pushes.send("thread_untagged", request.body, audience);
    },
  }),
];
