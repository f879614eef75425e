import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import styles from "./TicketLayout.module.css";

/** The column of the open ticket's conversation. A ticket that can't be loaded ends in the route's error boundary. */
export function TicketPane({ ticketId }: { ticketId: string }) {
  useSuspenseTicket(ticketId, { subscribeToRtmUpdates: true });
  return <div className={styles["tickets-root"]} />;
}
