/*
 * Turns a chat summary and an agent into the facts from which allowed actions are decided. An open
 * chat takes its flags from the single type given by chatTypeFor, so at most one is true, and none
 * for somebody else's chat. A closed chat has just isUnassigned, worked out from its pinning and
 * its users. The hook applies this to the cached summary for the signed-in agent.
 */
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { type ChatSummary, ChatType, EventVisibility } from "../chat.types";
import { isLive } from "./chat-state";
import { chatSummaryQuery } from "./chat-summaries";
import { chatTypeFor } from "./chat-type";
import { isAgent } from "./chat-users";

/** The facts about a chat and an agent that decide which actions are allowed. */
export type ChatRelation =
  | {
      active: true;
      flags: {
        isAiAgentChat: boolean;
        isMyChat: boolean;
        isSupervisedByMe: boolean;
        isUnassigned: boolean;
        isQueued: boolean;
      };
    }
  | { active: false; flags: { isUnassigned: boolean } };

const NO_RELATION: ChatRelation = { active: false, flags: { isUnassigned: false } };

/** Whether a closed chat still waits for somebody to take it. */
export function isClosedUnassigned({ last_thread_summary: thread, properties, users }: ChatSummary): boolean {
  // The thread's value wins over the chat's. Only null and undefined fall through, so a thread
  // with pinned false gives false even when the chat has true.
  const pinned = thread.properties?.routing?.pinned ?? properties?.routing?.pinned;
  if (typeof pinned === "boolean") return pinned;
  // Without a boolean pin, one agent of the last thread with visibility All makes the chat
  // assigned. Unlike isAssignee, this ignores `present`, so an agent who has left still counts.
  return !users.some(
    (user) => isAgent(user) && user.visibility === EventVisibility.All && thread.user_ids.includes(user.id),
  );
}

export function getChatRelation(summary: ChatSummary | undefined, agentId: string): ChatRelation {
  if (!summary) return NO_RELATION;
  // A closed chat returns before chatTypeFor, so the list remembered for its thread has no say
  // here.
  if (!isLive(summary)) return { active: false, flags: { isUnassigned: isClosedUnassigned(summary) } };
  const type = chatTypeFor(summary, agentId);
  return {
    active: true,
    flags: {
      isAiAgentChat: type === ChatType.AiAgent,
      isMyChat: type === ChatType.My,
      isSupervisedByMe: type === ChatType.Supervised,
      isUnassigned: type === ChatType.Unassigned,
      isQueued: type === ChatType.Queued,
    },
  };
}

export function useChatRelation(chatId: string | undefined): ChatRelation {
  const getRelation = (summary: ChatSummary) => getChatRelation(summary, getCurrentAgentEmail() ?? "");
  return chatSummaryQuery.useSelection(chatId ?? "", getRelation, { enabled: Boolean(chatId) }).data ?? NO_RELATION;
}
