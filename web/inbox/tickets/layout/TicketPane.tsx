import { TicketEditState, useTicketEditState } from "../properties/use-can-edit-ticket-state";
import { TicketReplyBox } from "../reply/TicketReplyBox";
import styles from "./TicketLayout.module.css";

/** The column of the open ticket's conversation. A ticket that can't be loaded ends in the route's error boundary. */
export function TicketPane({ ticketId }: { ticketId: string }) {
  const canReply = useTicketEditState(ticketId) === TicketEditState.Default;
  return <div className={styles["tickets-root"]}>{canReply && <TicketReplyBox ticketID={ticketId} />}</div>;
}
