/*
 * Picks the one footer that fits the state of a chat, or none. The hooks run first, then a chain
 * of early returns goes from the strongest reason to the weakest: a block, a ban, the chat's type,
 * and finally whether the chat is live or can be reopened. The order matters, since several
 * conditions can hold at once.
 */
import { type ChatSummary, ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { hasUserAccessToCurrentChatGroup, isLive } from "@/services/agent-chat/chats/chat-state";
import { getChatType, isRoutingPinnedAndContinuous } from "@/services/agent-chat/chats/chat-type";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { useChannelBlock } from "@/services/channels/channel-blocks";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { useSuspenseCurrentAgentGroupIds } from "@/services/configuration/groups/use-current-agent-group-ids";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { useViewParam } from "../../use-view-param";
import { AssignedChatFooter } from "./AssignedChatFooter";
import { BannedCustomerFooter } from "./BannedCustomerFooter";
import { BlockedCustomerFooter } from "./BlockedCustomerFooter";
import { QueuedChatFooter } from "./QueuedChatFooter";
import { ReopenChatFooter } from "./ReopenChatFooter";
import { UnassignedChatFooter } from "./UnassignedChatFooter";

function Explanation({ chat }: { chat: ChatSummary }) {
  const agentTeamIds = useSuspenseCurrentAgentGroupIds();
  const customer = useCurrentCustomer(chat.id) ?? undefined;
  const { isBanned } = useIsCustomerBanned(customer);
  const { target, isBlocked } = useChannelBlock(chat);
  const inAiAgentView = useViewParam().viewType === ChatViewType.AiAgentActive;
  // Only the bot records tell an AI agent's chat from a teammate's.
  const { isLoading: lacksBots } = allBotsQuery.useQuery();
  const type = getChatType(chat);

  // Blocks and bans come before the chat type, so a banned customer who waits in the queue gets
  // the ban text and no button to pick the chat.
  if (target && isBlocked) return <BlockedCustomerFooter target={target} customerName={customer?.name} />;
  if (customer && isBanned) return <BannedCustomerFooter customer={customer} />;
  if (type === ChatType.Queued) return <QueuedChatFooter chat={chat} />;
  if (type === ChatType.Unassigned) {
    return inAiAgentView ? <AssignedChatFooter chat={chat} /> : <UnassignedChatFooter chat={chat} />;
  }
  // Shows nothing while the bots load, rather than a footer that may change once they are known.
  if (type === ChatType.Other && (lacksBots || !hasUserAccessToCurrentChatGroup(chat, agentTeamIds))) return null;
  if (type === ChatType.Supervised && !inAiAgentView) return null;
  if (isLive(chat)) return <AssignedChatFooter chat={chat} />;
  // Either the chat's own properties or those of its last thread are enough to allow reopening.
  const canReopen = [chat.properties, chat.last_thread_summary.properties].some(isRoutingPinnedAndContinuous);
  return canReopen ? <ReopenChatFooter chat={chat} /> : null;
}

/** In place of the composer, where the agent can't write: why, and what they can do about it. */
export function ChatThreadFooter({ chat }: { chat: ChatSummary }) {
  return <Explanation chat={chat} />;
}
