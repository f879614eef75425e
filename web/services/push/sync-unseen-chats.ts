/*
 * Compares the time up to which the current agent has seen a chat with the events in the chat's
 * summary. A chat with a newer event is refetched at once if it is displayed, and otherwise only
 * marked as stale.
 */
import { logError } from "@/foundation/observability/log-error";
import { getCurrentAgentEmail } from "../accounts/get-current-agent-email";
import type { ChatSummary } from "../agent-chat/chat.types";
import { markChatStale, refetchChat } from "../agent-chat/chats/chat-records";
import { isDisplayed } from "./listed-chats";

function hasUnseenEvents(summary: ChatSummary, agentId: string | undefined): boolean {
  const seenUpTo = summary.users.find((user) => user.id === agentId)?.events_seen_up_to;
  // Without a seen time, as when the agent isn't among the chat's users, nothing counts as unseen.
  if (!seenUpTo) return false;
  return Object.values(summary.last_event_per_type).some(
    (entry) => entry?.event && Date.parse(entry.event.created_at) > Date.parse(seenUpTo),
  );
}

/** Refreshes the chats that have events the agent hasn't seen. */
export function syncUnseenChats(summaries: ChatSummary[]): void {
  const agentId = getCurrentAgentEmail();
  for (const summary of summaries) {
    if (!hasUnseenEvents(summary, agentId)) continue;
    if (isDisplayed(summary.id)) refetchChat(summary.id).catch((error) => logError("Failed to refetch a chat:", error));
    else markChatStale(summary.id);
  }
}
