/*
 * Turns an incoming e-mail into a ticket and brings the rest of the help desk up to date with it.
 * The address it was sent to picks the mailbox, and through it the team and agent, while the
 * sender and subject decide on spam and tags. Once the ticket is stored, the mail also serves as
 * proof that the inbox works, which can activate a mailbox and pass waiting forwarding tests. The
 * request to confirm forwarding takes the same path and then leaves its ticket and link in the
 * license settings.
 */
import type { Ticket, TicketAssignment, TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import type { StoredTicket } from "../help-desk.types";
import { addTicket, createMessageEvent, createTicket, toPerson, touch } from "../tickets/tickets";
import { ensureCustomerId } from "../tickets/tickets-of-customers";
import { confirmForwarding } from "./forwarding";
import { screenEmail } from "./screen-email";
import { sendTemplate } from "./templates";

interface IncomingEmail {
  from: string;
  /** The sender's display name. */
  name?: string;
  /** An address of the help desk; by default the one that all share. */
  to?: string;
  subject?: string;
  text?: string;
  html?: string;
  attachments?: TicketAttachment[];
  /** No customer wrote it, but a mail service. */
  isAutomatic?: boolean;
  /** Where it came from, if not by e-mail. */
  source?: Ticket["source"];
}

/**
 * Only the part before the "@" counts. With license 12 and a mailbox "returns", "12-returns@" plus
 * any domain matches. A missing address becomes an empty string and matches no mailbox.
 */
function findMailbox({ workspace }: Backend, address = "") {
  const [local = ""] = address.split("@");
  return workspace.helpDesk.records.mailboxes.find(({ licenseID, name }) => local === `${licenseID}-${name}`);
}

/** Returns the assignment for mail to an e-mail address: the mailbox's team, and its agent if any. */
function findAssignment(backend: Backend, address?: string): TicketAssignment {
  // Mail that matches no mailbox goes to the default team, with no agent.
  const { license, records } = backend.workspace.helpDesk;
  const mailbox = findMailbox(backend, address);
  const agent = records.agents.find(({ ID }) => ID === mailbox?.agentID);
  return { team: { ID: mailbox?.teamID ?? license.defaultTeamID }, agent: agent ? toPerson(agent) : null };
}

function markInboxUsed({ workspace, helpDeskEvents }: Backend): void {
  const { license } = workspace.helpDesk;
  // The flag is set once, so later mails cause no further license events.
  if (license.flags.defaultInboxUsed) return;
  license.flags.defaultInboxUsed = true;
  helpDeskEvents.emit("recordChanged", { target: "licenses", action: "update", record: touch(license) });
}

export function receiveEmail(
  backend: Backend,
  { from, name, to, subject = "", text, html, attachments, isAutomatic, source }: IncomingEmail,
): StoredTicket {
  const author = { ID: from, name: name ?? from, type: "client" } as const;
  const ticket = addTicket(
    backend,
    createTicket({
      subject,
      requester: { email: from, name },
      source: {
        detailedSource: "email",
        customerID: isAutomatic ? undefined : ensureCustomerId(backend, { email: from, name }),
        mailboxID: findMailbox(backend, to)?.ID,
        ...source,
      },
      assignment: findAssignment(backend, to),
      ...screenEmail(backend.workspace.helpDesk, from, subject),
      events: [createMessageEvent(author, { text, richTextHtml: html, attachments })],
    }),
  );
  // Remembered by ID, because the ticket otherwise looks like one from a customer.
  if (isAutomatic) backend.workspace.automaticTicketIds.add(ticket.ID);
  // Has to come before confirmForwarding: isForwarded falls back on this flag when
  // defaultInboxAddressUsed is unset, and that decides which reply addresses become verified.
  markInboxUsed(backend);
  confirmForwarding(backend, to);
  // A sender screened as spam gets no confirmation.
  if (ticket.silo !== "spam") sendTemplate(backend.workspace, "ticket-received", from, { subject });
  return ticket;
}

export function requestForwarding(
  backend: Backend,
  link = "https://mail-settings.google.com/mail/vf-birch-and-bloom",
): StoredTicket {
  const { license } = backend.workspace.helpDesk;
  const ticket = receiveEmail(backend, {
    from: "forwarding-noreply@google.example",
    subject: "Gmail Forwarding Confirmation",
    text: `To allow the forwarding, open ${link}`,
    isAutomatic: true,
  });
  // A new request replaces the ticket and link of the previous one.
  license.settings.googleForwarding = { ticketID: ticket.ID, link };
  backend.helpDeskEvents.emit("recordChanged", { target: "licenses", action: "update", record: touch(license) });
  return ticket;
}
