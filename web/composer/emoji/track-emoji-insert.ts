/*
 * Sends emoji insertions to analytics and keeps the counts that rank the frequent emoji.
 */
import { track } from "@/services/analytics/analytics.instance";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

type EmojiInsert = {
  emoji_insert_method: "inline" | "picker";
  location: "chats" | "tickets";
  placement?: AnalyticsPlacement;
};

/**
 * Only reports; it leaves the counts alone.
 */
export const trackEmojiInsert = (insert: EmojiInsert): void => track().emojiInserted(insert);

/** Reports an insertion and counts it for "Frequently Used", which both composers share. */
export function recordEmojiUse(name: string, insert: EmojiInsert): void {
  // Names that match no emoji, apart from case, are skipped when the frequent ones are listed.
  useInboxChatsStore.getState().addEmojiToStats(name);
  trackEmojiInsert(insert);
}
