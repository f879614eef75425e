/*
 * Loads a ticket by its ID and shows it as a card, with a skeleton until the data arrives and a
 * message if loading fails.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { FeedCardContent } from "../feed-card/FeedCardContent";
import { FeedCardText, FeedCardTime } from "../feed-card/FeedCardText";
import { TicketAssignment, TicketBadges } from "./TicketFacts";

export function TicketPreview({ ticketID }: { ticketID: string }) {
  const { data: ticket, isError } = useTicket(ticketID);
  // The ticket is tested first, so an error replaces the card only while there is no ticket to
  // show.
  if (!ticket) return isError ? "Couldn't load the ticket." : <SkeletonText animated width={200} />;
  return (
    <FeedCardContent
      title={{ text: `#${ticket.shortID}`, adornment: <TicketBadges ticket={ticket} /> }}
      assignment={<TicketAssignment ticket={ticket} />}
      timestamp={<FeedCardTime time={ticket.createdAt} />}
    >
      <FeedCardText>{ticket.subject || "No subject"}</FeedCardText>
    </FeedCardContent>
  );
}
