/*
 * Ties the update of a ticket's requester to one place in the interface: callers pass just the
 * address, while the analytics event gets the current path and the `placement` given to the hook.
 */
import { useLocation } from "react-router";
import { track } from "@/services/analytics/analytics.instance";
import { useUpdateTicket } from "../../properties/use-update-ticket";

const MESSAGES = { success: "Reply-to email updated.", error: "Couldn't update reply-to email." };

/** Returns a function that resolves to whether the address was saved. */
export function useChangeRequesterEmail(ticketID: string | undefined, placement: string) {
  const { updateTicketRequester } = useUpdateTicket({ ticketID });
  const path = useLocation().pathname;
  return (email: string) =>
    updateTicketRequester({ email }, () => track().ticketRequesterEmailChanged({ path, placement }), MESSAGES);
}
