/*
 * Turns an email into a new help desk ticket. `receiveEmail` finds the team and teammate by the
 * recipient's address and adds the ticket with the email as its first message. `requestForwarding`
 * sends a confirmation email the same way, then records it on the license and announces that
 * change.
 */
import type { TicketAssignment } from "@/services/fernholt/tickets/tickets.types";
import { OWN_ORIGIN } from "../../services/wire";
import type { State } from "../state";
import type { StoredTicket } from "./help-desk.types";
import { addTicket, createMessageEvent, createTicket, toPerson, touch } from "./tickets";

interface IncomingEmail {
  from: string;
  /** An address of the help desk; by default the one that all share. */
  to?: string;
  subject?: string;
  text?: string;
  html?: string;
}

/** Who gets what is written to an address: each mailbox has a team, some also a teammate. */
function findAssignment({ workspace }: State, address = ""): TicketAssignment {
  const { license, records } = workspace.helpDesk;
  const [local = ""] = address.split("@");
  // Only the part before the @ counts: `12-sales` belongs to the mailbox `sales` of license 12,
  // whatever the domain.
  const mailbox = records.mailboxes.find(({ licenseID, name }) => local === `${licenseID}-${name}`);
  const agent = records.agents.find(({ ID }) => ID === mailbox?.agentID);
  // An unknown or missing address goes to the default team, with no teammate assigned.
  return { team: { ID: mailbox?.teamID ?? license.defaultTeamID }, agent: agent ? toPerson(agent) : null };
}

export function receiveEmail(state: State, { from, to, subject = "", text, html }: IncomingEmail): StoredTicket {
  // The sender's address serves as both id and name.
  const author = { ID: from, name: from, type: "client" } as const;
  return addTicket(
    state,
    createTicket({
      subject,
      requester: { email: from },
      source: { detailedSource: "email" },
      assignment: findAssignment(state, to),
      events: [createMessageEvent(author, { text, richTextHtml: html })],
    }),
  );
}

export function requestForwarding(
  state: State,
  link = `${OWN_ORIGIN}/outside/google/confirm-forwarding`,
): StoredTicket {
  const { license } = state.workspace.helpDesk;
  const ticket = receiveEmail(state, {
    from: "forwarding-noreply@google.example",
    subject: "Gmail Forwarding Confirmation",
    text: `To allow the forwarding, open ${link}`,
  });
  // The ticket has to be added first, since the license keeps its ID beside the link.
  license.settings.googleForwarding = { ticketID: ticket.ID, link };
  state.helpDeskEvents.emit("recordChanged", { target: "licenses", action: "update", record: touch(license) });
  return ticket;
}
