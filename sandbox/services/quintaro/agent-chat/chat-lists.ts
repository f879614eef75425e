/*
 * Answers the reading requests about chats: a filtered list, one chat, and the threads of one
 * chat. Lists are narrowed and sorted in full before a page is taken, so the totals count all
 * matches and not just the page. Chats that the agent may not see are dropped before the count.
 */
import type { ListChatsResponse, ListThreadsResponse, NamespacedProperties } from "@/services/agent-chat/chat.types";
import {
  type Fields,
  getOptionalFlag,
  getOptionalNumbers,
  getOptionalObject,
  getOptionalText,
  isFields,
} from "../../../fields";
import { invalid } from "../../../service-error";
import { getThreads, type StoredChat, toChat, toChatSummary } from "../../../workspace/chats/stored-chat";
import type { State } from "../../../workspace/state";
import { canSeeChat } from "../../../workspace/teammates";
import type { Actions } from "../actions";
import { readPage, takePage } from "../paging";
import { findChat, findThread } from "./find-chat";

/** The bench asks for a thousand chats, and the page wants every open chat at once. */
const MAX_CHATS = 100;

/**
 * Every wanted value must be there and strictly equal, so the number 1 doesn't match the text "1".
 * An empty wish matches anything.
 */
const hasProperties = (wanted: Fields, properties: NamespacedProperties): boolean =>
  Object.entries(wanted).every(([namespace, values]) => {
    if (!isFields(values)) throw invalid("`properties` must hold values by namespace and name");
    return Object.entries(values).every(([name, value]) => properties[namespace]?.[name] === value);
  });

/**
 * Reads and checks the filters once, then returns a test for each chat. Without any flags, active
 * chats are listed and inactive ones left out.
 */
function createFilter(filters: Fields): (chat: StoredChat) => boolean {
  const includesActive = getOptionalFlag(filters, "include_active") ?? true;
  const includesInactive = getOptionalFlag(filters, "include_inactive") ?? false;
  const teamIds = getOptionalNumbers(filters, "group_ids");
  const properties = getOptionalObject(filters, "properties") ?? {};
  return (chat) => {
    const thread = chat.thread;
    // The state of the chat's current thread picks which of the two flags decides.
    if (!(thread.active ? includesActive : includesInactive)) return false;
    // One shared team is enough. A list that is given but empty matches no chat, unlike a missing
    // one.
    if (teamIds && !chat.access.group_ids.some((id) => teamIds.includes(id))) return false;
    // Either the chat or its current thread must hold all the wanted properties; half in one and
    // half in the other doesn't count.
    return hasProperties(properties, chat.properties) || hasProperties(properties, thread.properties);
  };
}

/**
 * Newest first unless asked otherwise. An unknown order is refused, not ignored.
 */
const isAscending = (request: Fields) => {
  const order = getOptionalText(request, "sort_order") ?? "desc";
  if (order !== "asc" && order !== "desc") throw invalid("`sort_order` must be asc or desc");
  return order === "asc";
};

/** The reading side of chats: lists, threads, single chats. */
export const createChatListActions = (state: State): Actions => ({
  list_chats(body, { agent }): ListChatsResponse {
    const page = readPage(body);
    const matches = createFilter(getOptionalObject(page.request, "filters") ?? {});
    // Multiplying by -1 turns the comparison around for newest first. Creation times are compared
    // as text, which follows time only while they share one format.
    const direction = isAscending(page.request) ? 1 : -1;
    const chats = [...state.workspace.chats.values()]
      .filter((chat) => matches(chat) && canSeeChat(state.workspace, agent.id, chat))
      .map((chat) => ({ chat, startedAt: chat.thread.created_at }))
      .sort((a, b) => direction * a.startedAt.localeCompare(b.startedAt));
    // The default and the limit are the same, so a client that asks for no size gets the largest
    // page.
    const { items, ...pages } = takePage(chats, page, { defaultLimit: MAX_CHATS, maxLimit: MAX_CHATS });
    return { chats_summary: items.map(({ chat }) => toChatSummary(chat)), found_chats: chats.length, ...pages };
  },

  get_chat(body, caller) {
    const chat = findChat(state.workspace, body, caller);
    // Without a `thread_id`, the choice of thread is left to `findThread`.
    return toChat(chat, findThread(chat, getOptionalText(body, "thread_id")));
  },

  list_threads(body, caller): ListThreadsResponse {
    const page = readPage(body);
    const chat = findChat(state.workspace, body, caller);
    // `getThreads` gives the ascending order, so only the descending one, which is the default,
    // needs turning around.
    const threads = isAscending(page.request) ? getThreads(chat) : getThreads(chat).reverse();
    const { items, ...pages } = takePage(threads, page, { defaultLimit: 3 });
    return { threads: items, found_threads: threads.length, ...pages };
  },
});
