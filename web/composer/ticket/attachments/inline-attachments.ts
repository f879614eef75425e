import { omit } from "es-toolkit";
import { getImages, isElement, mapNodes } from "@/conversation/ticket-text/rich-text-document";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";

/** Whether an image of the document shows this attachment. A merged copy has a new `ID`, but the same `cid` and URL. */
export function isInlineAttachment({ ID, cid, url }: TicketAttachment, document: RichTextDocument): boolean {
  const references = getImages(document).flatMap((image) => [image.resourceID, image.cid, image.url]);
  return [ID, cid, url].some((key) => key && references.includes(key));
}

/** Shows images by their URL whose file doesn't go out with the document, as when it has expired. */
export const showMissingByUrl = (document: RichTextDocument, attachments: TicketAttachment[]): RichTextDocument =>
  mapNodes(document, (node) => {
    const isMissing = isElement(node) && node.cid && !attachments.some(({ cid }) => cid === node.cid);
    return isMissing ? omit(node, ["cid"]) : node;
  });

/** The attachments that are neither shown in the document nor kept, and further copies of those that are shown. */
export function findUnusedAttachments(
  attachments: TicketAttachment[],
  document: RichTextDocument,
  keptIds: readonly string[],
): TicketAttachment[] {
  return attachments.filter((attachment, index) => {
    const { ID, cid } = attachment;
    if ([ID, cid].some((id) => id && keptIds.includes(id))) return false;
    const isRepeat = attachments.slice(0, index).some((other) => cid && other.cid === cid && other.ID !== ID);
    return isRepeat || !isInlineAttachment(attachment, document);
  });
}
