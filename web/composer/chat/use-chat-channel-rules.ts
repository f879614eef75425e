import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { getChatClientType } from "@/services/agent-chat/chats/chat-channel";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { CHANNEL_CLIENT_TYPES } from "@/services/configuration/properties/client-types";
import {
  getIntegratedChatChannels,
  liveCallsClientTypes,
} from "@/services/configuration/properties/integrated-chat-channel";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

function getRules(summary: ChatSummary | undefined) {
  const type = summary && getChatClientType(summary);
  const isCall = type !== undefined && liveCallsClientTypes.includes(type);
  return {
    /** The chat is shown in our own widget, the only place that renders forms and formatting. */
    isWidgetChat: type === undefined || !CHANNEL_CLIENT_TYPES.includes(type),
    /** The name of the channel, if it can't deliver messages. */
    noteOnlyChannelName: isCall ? "Live call" : undefined,
    maxLength: (type && getIntegratedChatChannels()[type]?.limits.messageCharacterLimit) ?? null,
  };
}

/** What the chat's channel allows its composer. */
export const useChatChannelRules = (chatId: string) =>
  chatSummaryQuery.useSelection(chatId, getRules).data ?? getRules(undefined);

/** Notes are rendered by this application, so they can be formatted in any channel. */
export function isFormattingAllowed(chatId: string, isNote: boolean): boolean {
  if (!environmentFlags().isEnabled(EnvironmentFlag.ChatsRichText)) return false;
  return isNote || getRules(chatSummaryQuery.read(chatId)).isWidgetChat;
}
