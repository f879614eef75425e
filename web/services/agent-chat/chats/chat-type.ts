import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { type ChatSummary, ChatType, type ThreadProperties } from "../chat.types";
import { hasAiAgent } from "./ai-agent-bots";
import { chatSummaryQuery } from "./chat-summaries";
import { isAssignee, isSupervisor } from "./chat-users";

export function isRoutingPinnedAndContinuous(properties: ThreadProperties | undefined): boolean {
  return properties?.routing?.pinned === true && properties.routing.continuous === true;
}

/** Whether no agent has the chat yet. */
export const isWaiting = (type: ChatType): boolean => type === ChatType.Queued || type === ChatType.Unassigned;

/** The list in which the agent last saw a thread, when it is remembered. */
function getRecordedType(threadId: string): ChatType | undefined {
  const recorded = useInboxChatsStore.getState().recentlyVisitedChats;
  const types = Object.keys(recorded) as ChatType[];
  return types.find((type) => recorded[type]?.includes(threadId));
}

/** A chat's relation to an agent: it decides the chat's list, its actions and its sounds. */
export function chatTypeFor(summary: ChatSummary, agentId: string): ChatType {
  const thread = summary.last_thread_summary;
  const recordedType = thread.active ? undefined : getRecordedType(thread.id);
  if (recordedType) return recordedType;

  const assignee = summary.users.find(isAssignee);
  if (assignee) {
    if (assignee.id === agentId) return ChatType.My;
    if (summary.users.some((user) => user.id === agentId && isSupervisor(user))) return ChatType.Supervised;
    return hasAiAgent(summary) ? ChatType.AiAgent : ChatType.Other;
  }

  if (!thread.active) return ChatType.Unassigned;
  if (thread.queue?.position && thread.queue.wait_time) return ChatType.Queued;
  return isRoutingPinnedAndContinuous(thread.properties) ? ChatType.Unassigned : ChatType.Queued;
}

/** The relation of a chat to the signed-in agent. A chat that isn't cached counts as somebody else's. */
export function getChatType(chat: ChatSummary | string): ChatType {
  const summary = typeof chat === "string" ? chatSummaryQuery.read(chat) : chat;
  return summary ? chatTypeFor(summary, getCurrentAgentEmail() ?? "") : ChatType.Other;
}
