/*
 * Lists archived threads and summarizes single ones for agents. A listing selects the threads the
 * agent may see, orders them, cuts out a page and only then adds sales, neighbours and highlights,
 * so that work is done for the page alone. Each entry is one thread together with its chat. A
 * summary is answered at once with no content and follows as a push.
 */
import { z } from "zod";
import type { ArchivedChat, ListArchivesResponse } from "@/services/agent-chat/chat.types";
import { wire } from "../../../core/endpoint";
import { pagedBody, sortOrder, takePage } from "../../../core/paging";
import type { Workspace } from "../../../core/workspace";
import { chatAction } from "../../../services/quintaro";
import { listThreadOrders } from "../../stores/sale-timing";
import { postEvent } from "../events";
import { findChat, findThread } from "../find-chat";
import { findCustomer, getThreads, toChat } from "../stored-chat";
import { getEventText, selectArchivedThreads, type ThreadOfChat, threadFilters } from "./select-threads";
import { summarize } from "./summarize";

/**
 * Counted in characters, on each side of the match.
 */
const SNIPPET_RADIUS = 60;
const SUMMARY_DELAY = 400;

const highlightTags = z.object({ pre_tag: z.string(), post_tag: z.string() });
type HighlightTags = z.output<typeof highlightTags>;

function toArchivedChat({ customers }: Workspace, { chat, thread }: ThreadOfChat): ArchivedChat {
  // Orders are looked up by the chat's customer; without one, the empty id stands in.
  const { during, after } = listThreadOrders(customers.get(findCustomer(chat)?.id ?? ""), { chat, thread });
  const ecommerce = { has_sale: during.length > 0, has_indirect_sale: after.length > 0 };
  const threads = getThreads(chat);
  // Compares by identity, so the thread must be the very object stored in the chat. At either end
  // the neighbour's index lies outside the list, and the id is undefined.
  const index = threads.indexOf(thread);
  return {
    ...toChat(chat),
    thread: {
      ...thread,
      properties: { ...thread.properties, ...(during.length + after.length > 0 && { ecommerce }) },
      previous_accessible_thread_id: threads[index - 1]?.id,
      next_accessible_thread_id: threads[index + 1]?.id,
    },
  };
}

/** Returns the text around the first match, with the match wrapped in the tags. */
function createSnippet(text: string, query: string, tags: HighlightTags): string | undefined {
  const at = text.toLowerCase().indexOf(query.toLowerCase());
  if (at < 0) return undefined;
  // For "sticky traps" found at 14, the start is 0 rather than -46, and the end is 26. The match
  // is cut from the original text, so its capitals are kept.
  const [start, end] = [Math.max(0, at - SNIPPET_RADIUS), at + query.length];
  const marked = `${tags.pre_tag}${text.slice(at, end)}${tags.post_tag}`;
  return text.slice(start, at) + marked + text.slice(end, end + SNIPPET_RADIUS);
}

/**
 * Returns the snippets by thread id. A thread without a match gets an empty list, and each text
 * gives at most one snippet.
 */
function createHighlights(
  found: ThreadOfChat[],
  query: string,
  tags: HighlightTags,
): ListArchivesResponse["highlights"] {
  const entries = found.map(({ chat, thread }) => {
    const texts = [
      { field: "customer_name", text: findCustomer(chat)?.name ?? "" },
      ...thread.events.map((event) => ({ field: "text", text: getEventText(event) })),
    ];
    const highlights = texts.flatMap(({ field, text }) => {
      const highlight = createSnippet(text, query, tags);
      return highlight ? [{ field, highlight }] : [];
    });
    return [thread.id, highlights] as const;
  });
  return Object.fromEntries(entries);
}

export const endpoints = [
  chatAction("list_archives", {
    body: pagedBody(
      { filters: threadFilters.default({}), sort_order: sortOrder, highlights: highlightTags.optional() },
      25,
    ),
    response: wire<ListArchivesResponse>(),
    handle({ workspace, agent, body }) {
      const threads = selectArchivedThreads(workspace, agent.id, body.filters);
      // The selection comes newest first, so only ascending order needs turning, and that before
      // the page is taken.
      if (body.sort_order === "asc") threads.reverse();
      const { items, ...pages } = takePage(threads, body);
      // A query of blanks becomes empty and gives no highlights.
      const query = body.filters.query?.trim();
      return {
        chats: items.map((item) => toArchivedChat(workspace, item)),
        found_chats: threads.length,
        highlights: body.highlights && query ? createHighlights(items, query, body.highlights) : undefined,
        ...pages,
      };
    },
  }),

  chatAction("request_thread_summary", {
    body: z.object({ chat_id: z.string(), thread_id: z.string() }),
    handle({ backend, pushes, body, ...request }) {
      // Both lookups run before the timer starts, so an unknown id fails the request itself.
      const chat = findChat(request, body.chat_id);
      const thread = findThread(chat, body.thread_id);
      // Made now, not when it is pushed: messages that arrive during the delay aren't in it.
      const summary = summarize(backend.workspace, { chat, thread });
      // The summary arrives as a push, after the response.
      setTimeout(() => {
        // An open thread goes on, so its summary is also placed among its events.
        if (thread.active) {
          // Whether the thread is open is judged after the delay, so one closed meanwhile gets no
          // event.
          const details = JSON.stringify({ summary });
          postEvent(backend, chat, {
            type: "system",
            source: "messaging",
            subtype: "summary",
            details,
            visibility: "agents",
          });
        }
        thread.summary = summary;
        // Naming the chat limits the push to agents who follow it. The timer is unreferenced so
        // that it doesn't keep the process alive.
        pushes.send("thread_summary_set", { ...body, summary }, { chatId: chat.id });
      }, SUMMARY_DELAY).unref();
    },
  }),
];
