import { useParams } from "react-router";
import { resolveTicketId } from "@/services/fernholt/tickets/short-ids";

/** The full ID of the route's ticket. The URL may hold the short ID, which the route's loader has resolved. */
export function useOpenTicketId(): string | undefined {
  const { ticketId } = useParams();
  return ticketId && resolveTicketId(ticketId);
}
