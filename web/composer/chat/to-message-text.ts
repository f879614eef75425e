import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";

/** An AI's markdown in the form in which it goes into the message box. */
export const toMessageText = (markdown: string): string =>
  markdownToPlainText(markdown, { keepParagraphBreaks: true, linkFormat: "text-and-url" });
