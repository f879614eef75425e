import { cacheChat, chatQuery } from "./chat-records";
import { chatSummaryQuery } from "./chat-summaries";

/** A listed chat's summary holds its whole record. Requesting that would download all events of its newest thread. */
export function cacheChatFromSummary(chatId: string): void {
  const summary = chatSummaryQuery.read(chatId);
  if (!summary || chatQuery.read(chatId)) return;
  const { last_thread_summary: _thread, last_event_per_type: _events, ...chat } = summary;
  cacheChat(chat);
}
