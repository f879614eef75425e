import { createCommand } from "lexical";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";

export const TOGGLE_EMOJI_PICKER_COMMAND = createCommand<{ placement: AnalyticsPlacement }>("TOGGLE_EMOJI_PICKER");

export const EMOJI_BUTTON_LABEL = "Add emoji";

/** A colon that starts a word, and the start of an emoji's name. */
export const EMOJI_PATTERN = /(?:^|\s):([\w+-]{0,40})$/;

/** Whether Enter may choose an emoji. A colon alone, ":p" and ":-o" may be meant as typed, and Enter then sends. */
export const isEmojiName = (query: string): boolean => /\w{2}/.test(query);
