import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { hasUserAccessToCurrentChatGroup, isLive } from "@/services/agent-chat/chats/chat-state";
import { getChatType, isRoutingPinnedAndContinuous } from "@/services/agent-chat/chats/chat-type";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { useUserGroupIds } from "../../use-user-group-ids";
import { ChatFooterBar } from "./ChatFooterBar";
import { QueuedChatFooter } from "./QueuedChatFooter";
import { ReopenChatFooter } from "./ReopenChatFooter";
import { UnassignedChatFooter } from "./UnassignedChatFooter";

/** In place of the composer, where the agent can't write: why, and what they can do about it. */
export function ChatThreadFooter({ chat }: { chat: ChatSummary }) {
  const agentTeamIds = useUserGroupIds();
  const type = getChatType(chat);
  if (type === ChatType.Unassigned) return <UnassignedChatFooter chat={chat} />;
  if (type === ChatType.Queued) return <QueuedChatFooter chat={chat} />;
  if (type === ChatType.Supervised) return null;
  if (type === ChatType.Other && !hasUserAccessToCurrentChatGroup(chat, agentTeamIds)) return null;
  if (!isLive(chat)) {
    return isRoutingPinnedAndContinuous(chat.last_thread_summary.properties) ? <ReopenChatFooter chat={chat} /> : null;
  }
  const assignee = chat.users.find(isAssignee);
  return assignee ? (
    <ChatFooterBar text={`${assignee.name || assignee.id} is chatting with ${getCustomerName(chat)}`} />
  ) : null;
}
