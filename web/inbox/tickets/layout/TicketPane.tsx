import { TicketFeed } from "../thread/TicketFeed";
import { type TicketFeedOptions, TicketFeedOptionsContext } from "../thread/ticket-feed-options";

const BESIDE_LIST: TicketFeedOptions = { ticketNavigationEnabled: false, instantScrollOnMount: true };
const OWN_PAGE: TicketFeedOptions = { ticketNavigationEnabled: true };

/** The column of the open ticket's conversation. A ticket that can't be loaded ends in the route's error boundary. */
export function TicketPane({ ticketID, isOwnPage = false }: { ticketID: string; isOwnPage?: boolean }) {
  return (
    <TicketFeedOptionsContext value={isOwnPage ? OWN_PAGE : BESIDE_LIST}>
      <TicketFeed ticketID={ticketID} />
    </TicketFeedOptionsContext>
  );
}
