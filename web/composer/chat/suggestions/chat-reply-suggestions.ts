/*
 * Builds a transcript of a chat and asks the copilot client for a reply through one suggestion
 * flow, which `chatSuggestions` shares with the rest of the inbox. A request reads the chat's
 * summary and thread events synchronously, so the input is fixed before the flow starts. Sample
 * chats take the same path but need an agent ID from the configuration and get an analytics step.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { ChatEventType, type ChatSummary, EventVisibility } from "@/services/agent-chat/chat.types";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { getListedThreadIds, getThreadsRequest, readThreadList } from "@/services/agent-chat/threads/thread-lists";
import { trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import { copilotClient } from "@/services/copilot/copilot.instance";
import { useChatReplySuggestionsStore } from "@/stores/reply-suggestions";
import { createSuggestionFlow } from "../../reply-suggestions/suggestion-flow";

export const chatSuggestions = createSuggestionFlow(useChatReplySuggestionsStore, "inbox", (text) => text);

/** Notes are left out, so that a suggestion can't pass them on to the customer. */
function getConversationLines(chat: ChatSummary): string[] {
  // The example chat's story runs through all of its threads.
  const list = isSampleChat(chat) ? readThreadList(getThreadsRequest(chat.id)) : undefined;
  // Without a thread list, a sample chat too falls back to its last thread.
  const threadIds = list ? getListedThreadIds(list).reverse() : [chat.last_thread_summary.id];
  const customerId = getCustomer(chat)?.id;
  // Each message becomes one line, since runs of whitespace, line breaks included, shrink to one
  // space: "Hi\n there" from the customer gives "Customer: Hi there". Events of other types add
  // nothing.
  return threadIds
    .flatMap((threadId) => readThreadEvents(chat.id, threadId))
    .flatMap((event) =>
      event.type === ChatEventType.Message && event.visibility !== EventVisibility.Agents
        ? `${event.author_id === customerId ? "Customer" : "Agent"}: ${event.text.replace(/\s+/g, " ")}`
        : [],
    );
}

/**
 * Does nothing when the chat's summary can't be read.
 */
export function requestChatSuggestion(chatId: string, placement: string, isShortcut = false): void {
  const chat = chatSummaryQuery.read(chatId);
  if (!chat) return;
  const input = getConversationLines(chat).join("\n");
  const context = { chat_id: chatId, thread_id: chat.last_thread_summary.id };
  const isSample = isSampleChat(chat);
  // The example chat has an agent of its own, because a new workspace has no knowledge to answer from.
  const agentId = isSample ? getConfig().aiAgent.sampleChatSuggestionsAgentId : undefined;
  // Ends before the flow and the tracking, so a sample chat is never answered by the agent used
  // when `agentId` is undefined.
  if (isSample && !agentId) {
    logError("Failed to suggest a reply:", new Error("Sample chat agent ID not configured"));
    return;
  }
  // Not awaited: the step tracked below records that a suggestion was requested, whether or not
  // one arrives.
  void chatSuggestions.request(
    chatId,
    (ids) => unwrap(copilotClient().suggestChatReply({ input, context, ...ids })),
    {
      is_shortcut_used: isShortcut,
      is_sample_chat: isSample,
      placement,
    },
    agentId,
  );
  trackSampleChatStep(isSample, "reply_suggestion_requested");
}
