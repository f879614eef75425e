import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import type { ChatSummary, ChatUser } from "@/services/agent-chat/chat.types";
import { getChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
import { type Customer, CustomerStatus } from "@/services/agent-chat/customer.types";
import { getCustomerChatId } from "@/services/agent-chat/customers/get-customer-chat-id";
import { TrafficActivity } from "../../segments/traffic-activity";

export const ACTIVITY_LABELS: Record<TrafficActivity, string> = {
  [TrafficActivity.Queued]: "Queued",
  [TrafficActivity.Chatting]: "Chatting",
  [TrafficActivity.Supervised]: "Supervised",
  [TrafficActivity.WaitingForReply]: "Waiting for reply",
  [TrafficActivity.Invited]: "Invited",
  [TrafficActivity.Browsing]: "Browsing",
  [TrafficActivity.LeftWebsite]: "Left website",
};

export function readCustomerChat(customer: Customer): ChatSummary | undefined {
  const chatId = getCustomerChatId(customer);
  return chatId ? chatSummaryQuery.read(chatId) : undefined;
}

/** An ended chat keeps its users. */
export const getChattingTeammate = (chat: ChatSummary | undefined): ChatUser | undefined =>
  chat?.last_thread_summary.active ? chat.users.find(isAssignee) : undefined;

export function getTrafficActivity(customer: Customer, chat = readCustomerChat(customer)): TrafficActivity {
  const relation = getChatRelation(chat, getCurrentAgentEmail() ?? "");
  if (relation.active && relation.flags.isSupervisedByMe) return TrafficActivity.Supervised;
  if (relation.active && relation.flags.isQueued) return TrafficActivity.Queued;
  if (relation.flags.isUnassigned) return TrafficActivity.WaitingForReply;
  if (relation.active) return TrafficActivity.Chatting;

  const { state, online } = customer;
  // Without a summary, as for another team's chat, only the customer's state tells about the chat.
  if (!chat && state === CustomerStatus.Queued) return TrafficActivity.Queued;
  if (!chat && (state === CustomerStatus.Chatting || state === CustomerStatus.WaitingForReply)) {
    return TrafficActivity.Chatting;
  }
  if (online === false || state === CustomerStatus.Left) return TrafficActivity.LeftWebsite;
  return state === CustomerStatus.Invited ? TrafficActivity.Invited : TrafficActivity.Browsing;
}
