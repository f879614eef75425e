/*
 * Lists closed threads with optional search highlights, and writes a short summary of a single
 * thread. The list is selected by the filters, cut down to what the agent may see, ordered and
 * then paged, so highlights are made just for the threads on the page. Summaries are put together
 * from the thread's own messages, stored on the thread and announced by a later push.
 */
import type { ArchivedChat, ConversationSummary, ListArchivesResponse } from "@/services/agent-chat/chat.types";
import { type Fields, getOptionalObject, getText } from "../../../fields";
import { getEventText, selectThreads, type ThreadOfChat } from "../../../workspace/chats/select-threads";
import { findCustomer, getThreads, toChat } from "../../../workspace/chats/stored-chat";
import type { State } from "../../../workspace/state";
import { canSeeChat } from "../../../workspace/teammates";
import type { Actions } from "../actions";
import { readPage, takePage } from "../paging";
import { findChat, findThread } from "./find-chat";

const SNIPPET_RADIUS = 60;
const MAX_POINTS = 4;

/**
 * Gives one thread together with its chat and links to its neighbours. Of threads A, B and C, B
 * gets A as previous and C as next, while A has no previous one and C no next one.
 */
function toArchivedChat({ chat, thread }: ThreadOfChat): ArchivedChat {
  const threads = getThreads(chat);
  // Found by identity, so `getThreads` must return the very object that was selected and not a
  // copy.
  const index = threads.indexOf(thread);
  return {
    ...toChat(chat),
    thread: {
      ...thread,
      previous_accessible_thread_id: threads[index - 1]?.id,
      next_accessible_thread_id: threads[index + 1]?.id,
    },
  };
}

/** The place where a text has the query, with the wanted tags around it. */
function createSnippet(text: string, query: string, tags: Fields): string | undefined {
  // Case is ignored for the search only; the snippet is cut from the original text.
  const at = text.toLowerCase().indexOf(query.toLowerCase());
  if (at < 0) return undefined;
  const [start, end] = [Math.max(0, at - SNIPPET_RADIUS), at + query.length];
  const marked = `${getText(tags, "pre_tag")}${text.slice(at, end)}${getText(tags, "post_tag")}`;
  return text.slice(start, at) + marked + text.slice(end, end + SNIPPET_RADIUS);
}

/**
 * Keyed by thread id. A thread where neither the customer's name nor an event has the query still
 * gets an entry, with an empty list.
 */
function createHighlights(found: ThreadOfChat[], query: string, tags: Fields): ListArchivesResponse["highlights"] {
  const entries = found.map(({ chat, thread }) => {
    const texts = [
      { field: "customer_name", text: findCustomer(chat)?.name ?? "" },
      ...thread.events.map((event) => ({ field: "message", text: getEventText(event) })),
    ];
    // Each text gives at most one highlight, for its first match.
    const highlights = texts.flatMap(({ field, text }) => {
      const highlight = createSnippet(text, query, tags);
      return highlight ? [{ field, highlight }] : [];
    });
    return [thread.id, highlights] as const;
  });
  return Object.fromEntries(entries);
}

/** What was asked and what came of it, in the words of the thread itself. */
function summarize({ chat, thread }: ThreadOfChat): ConversationSummary {
  const customerId = findCustomer(chat)?.id;
  // Notes that only agents can see are left out, since they are neither questions nor answers to
  // the customer.
  const messages = thread.events.filter((event) => event.type === "message" && event.visibility !== "agents");
  const questions = messages.filter(({ author_id }) => author_id === customerId).map(getEventText);
  // The last message by anyone but the customer, even if the customer wrote again after it.
  const answer = messages.findLast(({ author_id }) => author_id !== customerId);
  if (questions.length === 0) return { status: "error" };
  // Keeps one of the four points for the answer: with five questions, the first three are listed,
  // followed by the last answer or the remark that there is none.
  const points = [
    ...questions.slice(0, MAX_POINTS - 1).map((text) => `The customer wrote: ${text}`),
    ...(answer ? [`The last answer was: ${getEventText(answer)}`] : ["Nobody has answered yet."]),
  ];
  return { status: "ok", version: 1, content: { summary_bullets: points } };
}

/** Closed conversations, and summaries of any. */
export const createArchiveActions = (state: State): Actions => ({
  list_archives(body, { agent }): ListArchivesResponse {
    const page = readPage(body);
    const filters = getOptionalObject(page.request, "filters") ?? {};
    const found = selectThreads(state.workspace, filters).filter(
      ({ chat, thread }) => !thread.active && canSeeChat(state.workspace, agent.id, chat),
    );
    // The filter above made a new array, so reversing it in place changes nothing in the
    // selection.
    if (page.request.sort_order === "asc") found.reverse();
    const { items, ...pages } = takePage(found, page, { defaultLimit: 25 });
    const tags = getOptionalObject(page.request, "highlights");
    const query = typeof filters.query === "string" ? filters.query.trim() : "";
    return {
      chats: items.map(toArchivedChat),
      found_chats: found.length,
      highlights: tags && query ? createHighlights(items, query, tags) : undefined,
      ...pages,
    };
  },

  request_thread_summary(body, caller) {
    const chat = findChat(state.workspace, body, caller);
    const thread = findThread(chat, getText(body, "thread_id"));
    const summary = summarize({ chat, thread });
    // Stored at once, though the push that announces it comes 400 ms later. The timer doesn't keep
    // the process alive.
    thread.summary = summary;
    const push = () =>
      state.pushes.send("thread_summary_set", { chat_id: chat.id, thread_id: thread.id, summary }, { chatId: chat.id });
    // Writing takes a moment, and the answer has to come first.
    setTimeout(push, 400).unref();
  },
});
