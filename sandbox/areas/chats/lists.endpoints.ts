/*
 * Answers the requests that read chats and threads, without changing them. Chats are filtered,
 * sorted by the start of their newest thread and cut into pages, while threads of one chat are
 * only ordered and paged. The totals count everything that matched, not just the page. Lists go by
 * `followsChat`, whereas opening a single chat goes by the access check in `findChat`, so the two
 * can differ.
 */
import { z } from "zod";
import type {
  Chat,
  ListChatsResponse,
  ListThreadsResponse,
  NamespacedProperties,
} from "@/services/agent-chat/chat.types";
import { wire } from "../../core/endpoint";
import { pagedBody, sortOrder, takePage } from "../../core/paging";
import { integers } from "../../core/schemas";
import { chatAction } from "../../services/quintaro";
import { followsChat } from "../team/teammates";
import { findChat, findThread } from "./find-chat";
import { namespacedProperties } from "./properties";
import { getThreads, type StoredChat, toChat, toChatSummary } from "./stored-chat";

const chatFilters = z.object({
  include_active: z.boolean().default(true),
  include_inactive: z.boolean().default(false),
  group_ids: integers.optional(),
  properties: namespacedProperties.default({}),
});
type ChatFilters = z.output<typeof chatFilters>;

/**
 * Every wanted value must be strictly equal, so objects don't match by content. An empty filter
 * matches everything.
 */
const hasProperties = (wanted: ChatFilters["properties"], properties: NamespacedProperties): boolean =>
  Object.entries(wanted).every(([namespace, values]) =>
    Object.entries(values).every(([name, value]) => properties[namespace]?.[name] === value),
  );

function matchesFilters({ thread, access, properties }: StoredChat, filters: ChatFilters): boolean {
  // The state of the newest thread decides which flag counts. With the defaults, only active chats
  // pass.
  if (!(thread.active ? filters.include_active : filters.include_inactive)) return false;
  // Without `group_ids` the result is undefined, not false, and the chat passes. An empty list
  // gives false and so matches no chat.
  if (filters.group_ids?.some((id) => access.group_ids.includes(id)) === false) return false;
  // One side has to hold all wanted properties; half from the chat and half from the thread is no
  // match.
  return hasProperties(filters.properties, properties) || hasProperties(filters.properties, thread.properties);
}

export const endpoints = [
  chatAction("list_chats", {
    body: pagedBody({ filters: chatFilters.prefault({}), sort_order: sortOrder }, 100),
    response: wire<ListChatsResponse>(),
    handle({ workspace, agent, body }) {
      const direction = body.sort_order === "asc" ? 1 : -1;
      const chats = [...workspace.chats.values()]
        .filter((chat) => matchesFilters(chat, body.filters) && followsChat(workspace, agent.id, chat))
        .sort((a, b) => direction * a.thread.created_at.localeCompare(b.thread.created_at));
      const { items, ...pages } = takePage(chats, body);
      return { chats_summary: items.map((chat) => toChatSummary(chat)), found_chats: chats.length, ...pages };
    },
  }),

  chatAction("get_chat", {
    body: z.object({ chat_id: z.string(), thread_id: z.string().optional() }),
    response: wire<Chat>(),
    handle({ body, ...request }) {
      const chat = findChat(request, body.chat_id);
      return toChat(chat, findThread(chat, body.thread_id));
    },
  }),

  chatAction("list_threads", {
    body: pagedBody({ chat_id: z.string(), sort_order: sortOrder }, 3),
    response: wire<ListThreadsResponse>(),
    handle({ body, ...request }) {
      const threads = getThreads(findChat(request, body.chat_id));
      // `toReversed` makes a copy, so the order of the threads handed over by `getThreads` stays
      // untouched.
      const { items, ...pages } = takePage(body.sort_order === "asc" ? threads : threads.toReversed(), body);
      return { threads: items, found_threads: threads.length, ...pages };
    },
  }),
];
