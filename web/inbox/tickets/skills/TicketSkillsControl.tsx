import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketEditBlockedMessage } from "../properties/use-can-edit-ticket-state";
import { TicketSkillRunWatchers } from "./TicketSkillRunWatchers";
import { TicketSkillsMenu } from "./TicketSkillsMenu";

/** The header's skills button. The watchers stay when it goes, since a run may itself move the ticket to spam. */
export function TicketSkillsControl({ ticket: { ID, silo = TicketSilo.Tickets, parentTicket } }: { ticket: Ticket }) {
  const blockedMessage = useTicketEditBlockedMessage(ID);
  return (
    <>
      {silo === TicketSilo.Tickets && !parentTicket && (
        <TicketSkillsMenu
          ticketID={ID}
          disabled={blockedMessage !== ""}
          tooltipContent={blockedMessage || "Run a skill"}
        />
      )}
      <TicketSkillRunWatchers ticketID={ID} />
    </>
  );
}
