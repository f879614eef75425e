/*
 * Rebuilds the e-mails that the customer got from the ticket's events. A ticket holds only its
 * present requester and cc, so the recipients of an older reply are worked out from the changes
 * that came after it.
 */
import { partition } from "es-toolkit";
import type { TicketAttachment, TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import type { StoredTicket } from "../help-desk.types";
import type { ReceivedEmail } from "./requesters-view.types";

/** The first later change of a field says what its value was before. */
function getRecipientsBefore(laterEvents: TicketEvent[], ticket: StoredTicket) {
  // If the requester went from A to B and then to C, a reply sent before both changes finds A as
  // the first old value. With no later change, the present requester is right.
  const requester = laterEvents.find((event) => event.type === "requester")?.requester.old ?? ticket.requester;
  const cc = laterEvents.find((event) => event.type === "cc")?.cc.old ?? ticket.cc;
  return { to: requester.email, cc: cc.map(({ email }) => email) };
}

const describe = ({ name, url }: TicketAttachment) => ({ name, url });

/** The agents' replies as they have reached the customer. Notes never do. */
export const listReceivedEmails = (ticket: StoredTicket): ReceivedEmail[] =>
  ticket.events.flatMap((event, index) => {
    if (event.type !== "message" || event.author.type === "client" || event.message.isPrivate) return [];
    const { text = "", richTextHtml: html = "", attachments = [] } = event.message;
    // An attachment is inline if the HTML has its cid in double quotes, such as "cid:logo".
    const [images, files] = partition(attachments, ({ cid }) => html.includes(`"cid:${cid}"`));
    const recipients = getRecipientsBefore(ticket.events.slice(index + 1), ticket);
    return { ...recipients, text, html, images: images.map(describe), files: files.map(describe) };
  });
