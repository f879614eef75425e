/*
 * Gives the document to show, search or edit for a stored response. An empty rich text counts as
 * missing, and without any text the result is an empty document.
 */
import type { TicketCannedResponseRecord } from "@/services/fernholt/help-desk.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";

/** An older response has only a plain text. */
export function getResponseDocument({ richTextObj, text }: TicketCannedResponseRecord): RichTextDocument {
  if (richTextObj?.length) return richTextObj;
  return text ? [{ type: "paragraph", children: [{ text }] }] : [];
}
