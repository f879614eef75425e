/*
 * Works out from the addresses and the store whether the warning shows and whether it offers an
 * action. A dismissal is stored under ticket and requester address together, so it holds for that
 * pair alone. An effect compares the addresses with those of its last run and withdraws the
 * dismissal when one of them changes.
 */
import { useEffect, useRef } from "react";
import { getEmailMismatchKey } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { hasEmailMismatch } from "../../properties/has-email-mismatch";

interface EmailMismatchOptions {
  ticketID: string;
  requesterEmail?: string;
  customerEmail?: string;
  customerID?: string;
  canSend: boolean;
  isPrivate: boolean;
}

/** Whether to warn that a reply goes to another e-mail address than the customer's. */
export function useEmailMismatchBanner(options: EmailMismatchOptions) {
  const { ticketID, requesterEmail = "", customerEmail, customerID = "", canSend, isPrivate } = options;
  const isDismissed = useInboxTicketsStore(
    (state) => getEmailMismatchKey(ticketID, requesterEmail) in state.emailMismatchDismissals,
  );
  // Only the presence of the customer's ID counts, not what is stored under it.
  const isActionable = useInboxTicketsStore((state) => customerID in state.recentCustomerEmailEdits);

  // A ref, since remembering the last values must not cause a render.
  const previous = useRef({ ticketID, requesterEmail, customerEmail });
  useEffect(() => {
    const before = previous.current;
    previous.current = { ticketID, requesterEmail, customerEmail };
    // After a switch to another ticket the addresses differ without anyone having changed them.
    if (before.ticketID !== ticketID) return;
    const { clearEmailMismatchDismissal } = useInboxTicketsStore.getState();
    // Clears the entry of the old address: if it is changed from A to B and back to A, the warning
    // for A shows again.
    if (before.requesterEmail !== requesterEmail) clearEmailMismatchDismissal(ticketID, before.requesterEmail);
    // An address that has only just loaded hasn't changed.
    if (isActionable && before.customerEmail && before.customerEmail !== customerEmail)
      clearEmailMismatchDismissal(ticketID, requesterEmail);
  }, [ticketID, requesterEmail, customerEmail, isActionable]);

  return {
    isBannerVisible: hasEmailMismatch(requesterEmail, customerEmail) && canSend && !isDismissed && !isPrivate,
    variant: isActionable ? ("actionable" as const) : ("info-only" as const),
    dismissBanner: () => useInboxTicketsStore.getState().dismissEmailMismatch(ticketID, requesterEmail),
  };
}
