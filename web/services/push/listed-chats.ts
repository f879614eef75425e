import { difference } from "es-toolkit";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { logError } from "@/foundation/observability/log-error";
import type { ListState } from "@/stores/inbox-chats/list-state";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { type ChatAccess, type ChatSummary, ChatType } from "../agent-chat/chat.types";
import {
  ACTIVE_CHATS_REQUEST,
  addChatsPage,
  getListedChatIds,
  readChatList,
  removeChatFromListQuery,
} from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { getChatType } from "../agent-chat/chats/chat-type";
import { releaseClosedChatsSoon } from "../agent-chat/threads/release-events";
import { getUserGroupIds } from "../configuration/groups/get-user-group-ids";
import { groupsQuery } from "../configuration/groups/groups.list";

const isListed = (chatId: string, request = ACTIVE_CHATS_REQUEST): boolean =>
  readChatList(request)?.pages.some((page) => page.chats_summary.includes(chatId)) ?? false;

export const isDisplayed = (chatId: string): boolean =>
  useInboxChatsStore.getState().currentlyDisplayedChat?.chatId === chatId;

export function isInAgentsTeams(access: ChatAccess | undefined): boolean {
  // Assume access until the teams are loaded; a chat without teams is open to everybody.
  if (!groupsQuery.read() || !access) return true;
  const teamIds = getUserGroupIds();
  return access.group_ids.some((groupId) => teamIds.includes(String(groupId)));
}

/** Whether the chat is outside the agent's teams and the agent isn't in it. Such chats still get pushes. */
export function isOutOfReach(summary: ChatSummary): boolean {
  if (isInAgentsTeams(summary.access)) return false;
  const type = getChatType(summary);
  return type !== ChatType.My && type !== ChatType.Supervised;
}

/** Ensures that an open chat is in the active chats list, from which all views of open chats are derived. */
export function ensureChatListed(summary: ChatSummary): void {
  const { id, last_thread_summary: thread } = summary;
  if (isListed(id) || isOutOfReach(summary)) return;
  if (thread.active) {
    addChatsPage(ACTIVE_CHATS_REQUEST, { chats_summary: [summary], found_chats: 1 });
    return;
  }
  const chatType = getChatType(summary);
  if (chatType === ChatType.Other || isListed(id, getUnassignedChatsRequest())) return;
  logError(
    `Chat with id ${id}/${thread.id} not found in the list, but found in the cache by id. This should not happen. Please investigate.`,
    undefined,
    { extra: { chatType } },
  );
}

export function removeFromChatLists(chatId: string): void {
  // Each sort order of the unassigned chats is a separate list, and the view reads both.
  const requests = [ACTIVE_CHATS_REQUEST, getUnassignedChatsRequest("asc"), getUnassignedChatsRequest("desc")];
  for (const request of requests) removeChatFromListQuery(request, chatId);
  releaseClosedChatsSoon();
}

/** Removes a chat from the lists and, if it is on screen, lets the inbox open the next one. */
export function dropChat(chatId: string): void {
  const wasDisplayed = isDisplayed(chatId);
  if (wasDisplayed) useInboxChatsStore.getState().removeCurrentlyDisplayedChat();
  removeFromChatLists(chatId);
  if (!wasDisplayed) return;
  // Deferred, so that the lists have seen the removal first.
  setTimeout(() => eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, { chatId }));
}

/** The closed threads that the agent's lists keep. */
const getKeptThreadIds = ({ recentlyVisitedChats }: Pick<ListState, "recentlyVisitedChats">): string[] =>
  Object.values(recentlyVisitedChats).flat();

/**
 * No push tells that a closed chat has been archived in another tab, but all tabs share the record of what the lists
 * keep. Returns a function that stops following it.
 */
export const dropChatsArchivedElsewhere = (): (() => void) =>
  useInboxChatsStore.subscribe((state, previous) => {
    if (state.recentlyVisitedChats === previous.recentlyVisitedChats) return;
    const archivedIds = difference(getKeptThreadIds(previous), getKeptThreadIds(state));
    if (archivedIds.length === 0) return;
    for (const chatId of getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))) {
      const thread = chatSummaryQuery.read(chatId)?.last_thread_summary;
      if (thread && !thread.active && archivedIds.includes(thread.id)) dropChat(chatId);
    }
  });
