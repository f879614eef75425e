import { runInOrder } from "@/foundation/async/run-in-order";
import { ChatType } from "@/services/agent-chat/chat.types";
import { getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isVisibleToCustomer } from "@/services/agent-chat/threads/chat-events";
import { getIntegratedChatChannels } from "@/services/configuration/properties/integrated-chat-channel";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import type { AuthoredEvent } from "../event-groups";
import { useThreadContext } from "../thread-context";

export interface ReactionState {
  readOnly: boolean;
  reaction?: string;
  /** Removes the reaction when called without one. */
  addMessageReaction: (emoji?: string) => Promise<unknown>;
}

function supportsReactions(chatId: string): boolean {
  const chat = chatSummaryQuery.read(chatId);
  const channel = chat && getChatChannel(chat);
  return !channel || getIntegratedChatChannels()[channel]?.supports.reactions === true;
}

/** An event's reaction. Agents react to what the customer sent, in their own open chats. */
export function useMessageReaction(event: AuthoredEvent): ReactionState {
  const { chatId, threadId, isThreadActive, chatType, customerId } = useThreadContext();
  const reaction = event.properties?.chats?.message_reaction;
  const isOpenToAgent = isThreadActive && chatType === ChatType.My;
  return {
    readOnly: !(
      isOpenToAgent &&
      event.author_id === customerId &&
      isVisibleToCustomer(event) &&
      supportsReactions(chatId)
    ),
    reaction: (typeof reaction === "string" && reaction) || undefined,
    addMessageReaction: (emoji) =>
      runInOrder([event.id], () =>
        agentChatRtm().send(
          "update_event_properties",
          {
            chat_id: chatId,
            thread_id: threadId,
            event_id: event.id,
            properties: { chats: { message_reaction: emoji ?? "" } },
          },
          { enableRetry: true },
        ),
      ),
  };
}
