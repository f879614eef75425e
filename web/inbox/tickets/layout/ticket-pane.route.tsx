/*
 * Fills the column layout's outlet with the open ticket's conversation and shows a feed skeleton
 * while it suspends. Without a ticket ID the column stays blank.
 */
import { Suspense } from "react";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { TicketPane } from "./TicketPane";

export { TicketsRouteErrorBoundary as ErrorBoundary } from "../errors/TicketsBoundary";
export { hasTicketChanged as shouldRevalidate, ticketLoader as loader } from "./ensure-tickets-page-data";

/** The middle column of the column layout. */
export default function TicketPaneRoute() {
  const ticketID = useOpenTicketId();
  return <Suspense fallback={<ChatFeedSkeleton />}>{ticketID && <TicketPane ticketID={ticketID} />}</Suspense>;
}
