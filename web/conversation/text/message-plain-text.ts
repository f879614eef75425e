/*
 * Converts a message's text only if it is marked as CommonMark; other text is returned as written,
 * including any Markdown characters.
 */
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { markdownToPlainText } from "./markdown-to-plain-text";

export function getMessagePlainText({ text, properties }: Pick<MessageEvent, "text" | "properties">): string {
  const isFormatted = properties?.chats?.formatting === "commonmark";
  return isFormatted ? markdownToPlainText(text, { stripHtml: true, linkFormat: "markdown" }) : text;
}
