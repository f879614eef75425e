/*
 * Brings the composer's state and the ticket's addresses to a hook that decides whether a warning
 * is due. If the customer's address was edited recently, the alert offers a button that makes it
 * the requester's; otherwise it only informs.
 */
import { Alert } from "@/design-system/alert/Alert";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketComposer } from "../ticket-composer-context";
import { useChangeRequesterEmail } from "./use-change-requester-email";
import { useEmailMismatchBanner } from "./use-email-mismatch-banner";

/** Warns, once there is something to send, that the reply won't go to the customer's current e-mail address. */
export function EmailMismatchBanner({ ticket: { ID: ticketID, requester, source } }: { ticket: Ticket }) {
  // `disableSendButton` stands in for "nothing to send": the banner stays away for as long as
  // sending is disabled.
  const { customerEmail, disableSendButton, isPrivate } = useTicketComposer();
  const changeRequesterEmail = useChangeRequesterEmail(ticketID, "email_mismatch_banner");
  const { isBannerVisible, variant, dismissBanner } = useEmailMismatchBanner({
    ticketID,
    requesterEmail: requester.email,
    customerEmail,
    customerID: source.customerID,
    canSend: !disableSendButton,
    isPrivate,
  });
  // The second check also tells TypeScript that the address below is a string.
  if (!isBannerVisible || !customerEmail) return null;
  const switchButton = { children: "Use customer's email", onClick: () => changeRequesterEmail(customerEmail) };
  return (
    <Alert
      kind={variant === "actionable" ? "warning" : "info"}
      variant="inline"
      primaryButton={variant === "actionable" ? switchButton : undefined}
      onClose={dismissBanner}
    >
      This reply goes to {requester.email}, but the customer's email is {customerEmail}.
    </Alert>
  );
}
