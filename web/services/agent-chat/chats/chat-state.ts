/*
 * Answers questions about a chat's state from its summary alone, with no request and no cache
 * access. The unseen check builds on the newest written event, so event types left out there can't
 * make a chat unseen.
 */
import { type ChatEvent, type ChatSummary, ThreadState } from "../chat.types";
import { isCustomer } from "./chat-users";

/** Whether the chat's newest thread is open. */
export const isLive = (summary: ChatSummary): boolean => summary.last_thread_summary.active;

export function getThreadState({ last_thread_summary: thread }: ChatSummary): ThreadState {
  if (!thread.active) return ThreadState.Closed;
  // Missing properties or routing count as active; just an explicit true makes an open thread
  // idle.
  return thread.properties?.routing?.idle === true ? ThreadState.Idle : ThreadState.Active;
}

/** The newest event written by an agent or the customer. */
export function getLastWrittenEvent({ last_event_per_type: last }: ChatSummary): ChatEvent | undefined {
  const written = [last.message?.event, last.file?.event, last.filled_form?.event];
  // Starts from undefined, so a chat with none of the three gives undefined. On equal or
  // unreadable dates the earlier entry stays, in the order message, file, form.
  return written.reduce((newest, event) => {
    if (!event || !newest) return event ?? newest;
    return Date.parse(event.created_at) > Date.parse(newest.created_at) ? event : newest;
  }, undefined);
}

export function hasUnseenChatEvents(summary: ChatSummary, agentId: string): boolean {
  const event = getLastWrittenEvent(summary);
  // The agent's own newest event leaves nothing unseen, even if older events by others were not
  // seen.
  if (!event || event.author_id === agentId) return false;
  const writtenAt = Date.parse(event.created_at) || 0;
  const seenUpTo = summary.users.find((user) => user.id === agentId)?.events_seen_up_to;
  // A missing or unreadable date counts as 0. An agent with no seen date, or not in the chat, thus
  // has any event dated after 1970 unseen, while an undated event gives 0 > 0 and counts as seen.
  return writtenAt > (Date.parse(seenUpTo ?? "") || 0);
}

/** Whether the agent belongs to one of the chat's teams. */
export function hasUserAccessToCurrentChatGroup(summary: ChatSummary, agentTeamIds: readonly string[]): boolean {
  // The first group id decides. It is compared as a string, so 7 matches "7"; no access record or
  // an empty list means no match.
  const teamId = summary.access?.group_ids[0];
  return teamId !== undefined && agentTeamIds.includes(String(teamId));
}

export const getCustomer = (summary: ChatSummary) => summary.users.find(isCustomer);
