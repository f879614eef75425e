import { createCommand } from "lexical";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";

export const TOGGLE_EMOJI_PICKER_COMMAND = createCommand<{ placement: AnalyticsPlacement }>("TOGGLE_EMOJI_PICKER");

export const EMOJI_BUTTON_LABEL = "Add emoji";

/** A colon that starts a word, and the start of an emoji's name. */
export const EMOJI_PATTERN = /(?:^|\s):([\w+-]{0,40})$/;
