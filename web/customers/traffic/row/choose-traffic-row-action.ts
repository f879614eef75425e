/*
 * Maps the state of a traffic row to at most one action. A customer without an open chat can be
 * offered a new one if their state allows it; otherwise chooseChatAction picks by the agent's
 * relation to the chat. Its answer is dropped unless both the chat and the thread are known.
 */
import type { ChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { CustomerStatus } from "@/services/agent-chat/customer.types";

export interface TrafficRowActionState {
  customerId: string;
  chatId?: string;
  threadId?: string;
  relation: ChatRelation;
  hasQueue: boolean;
  customerState: CustomerStatus;
}

type ChatActionType =
  "assign-to-me" | "go-to-chat" | "stop-supervising" | "pick-from-queue" | "view-chat" | "supervise";

export type TrafficRowAction = { type: "start-chat" } | { type: ChatActionType; chatId: string; threadId: string };

const AVAILABLE_STATES: CustomerStatus[] = [CustomerStatus.Browsing, CustomerStatus.Invited, CustomerStatus.ChatClosed];

function chooseChatAction({ relation, hasQueue }: TrafficRowActionState): ChatActionType | undefined {
  if (!relation.active) return relation.flags.isUnassigned ? "assign-to-me" : undefined;
  const { isMyChat, isSupervisedByMe, isQueued, isUnassigned, isAiAgentChat } = relation.flags;
  // The first match wins, so the order ranks the flags: an agent's own chat gives "go-to-chat"
  // even if other flags are set.
  if (isMyChat) return "go-to-chat";
  if (isSupervisedByMe) return "stop-supervising";
  // A queued chat without queue details falls through, and ends as "supervise" if no later flag is
  // set.
  if (isQueued && hasQueue) return "pick-from-queue";
  if (isUnassigned) return "assign-to-me";
  return isAiAgentChat ? "view-chat" : "supervise";
}

/** The one action that fits the relation between the agent and the customer's chat. */
export function chooseTrafficRowAction(state: TrafficRowActionState): TrafficRowAction | undefined {
  const { chatId, threadId, relation, customerState } = state;
  // A closed chat that is unassigned counts as open, so it is offered for assignment rather than
  // started anew.
  const hasOpenChat = relation.active || relation.flags.isUnassigned;
  if (!hasOpenChat && AVAILABLE_STATES.includes(customerState)) return { type: "start-chat" };
  const type = chooseChatAction(state);
  return type && chatId && threadId ? { type, chatId, threadId } : undefined;
}
