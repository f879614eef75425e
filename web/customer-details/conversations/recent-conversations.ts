import { uniqBy } from "es-toolkit";
import type { CustomerStatistics } from "@/services/agent-chat/customer.types";

export const RECENT_CONVERSATIONS_CARD = "recentConversations";
export const MAX_ITEMS = 5;

/** `id` is a thread's or a ticket's. */
export type ConversationEntry = { id: string; date: string } & (
  | { type: "activeChat"; chatId: string }
  | { type: "archivedChat" | "ticket" }
);

export type ViewAllType = "chats" | "tickets" | "both";

/** The newest entries. Of two with one id the first counts: a thread that has just closed is also in the archive. */
export const pickRecent = (entries: ConversationEntry[]): ConversationEntry[] =>
  uniqBy(entries, ({ id }) => id)
    .sort((a, b) => Date.parse(b.date) - Date.parse(a.date))
    .slice(0, MAX_ITEMS);

export function getViewAllType({ threads_count = 0, tickets_count = 0 }: CustomerStatistics): ViewAllType | undefined {
  if (threads_count + tickets_count < MAX_ITEMS) return undefined;
  if (tickets_count === 0) return "chats";
  return threads_count === 0 ? "tickets" : "both";
}
