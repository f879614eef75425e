import { chatSummaryQuery } from "../../agent-chat/chats/chat-summaries";
import { isSampleChat } from "../../agent-chat/chats/sample-chat";
import { track } from "../analytics.instance";

type SampleChatStep =
  | "message_sent"
  | "files_uploaded"
  | "chat_tagged"
  | "ticket_created"
  | "close_chat_button_clicked"
  | "canned_response_sent"
  | "reply_suggestion_requested"
  | "add_source_button_clicked";

export function isSampleChatId(chatId: string): boolean {
  const summary = chatSummaryQuery.read(chatId);
  return summary !== undefined && isSampleChat(summary);
}

/** Reports what a new user has tried in the onboarding sample chat. Does nothing for a real chat. */
export function trackSampleChatStep(isSample: boolean, step: SampleChatStep): void {
  if (isSample) track().sampleChatStepCompleted({ step });
}
