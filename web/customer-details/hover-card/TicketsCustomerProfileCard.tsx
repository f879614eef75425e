/*
 * Makes a ticket requester's name or avatar the trigger of a profile popover, whose card is loaded
 * by a dynamic import. The lookup of the customer sits inside that card, and the ticket's ID is
 * the reset key, so another ticket doesn't inherit the popover's state.
 */
import type { ReactNode } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ProfilePopoverCard } from "@/people/profile-card/ProfilePopoverCard";
import type { TicketOfCustomer } from "./use-ticket-customer";

const TicketCustomerCard = lazyWithRetry(async () => (await import("./TicketCustomerCard")).TicketCustomerCard);

interface TicketsCustomerProfileCardProps {
  ticket: TicketOfCustomer;
  isTriggerInline?: boolean;
  onVisibilityChange?: (isVisible: boolean) => void;
  /** The requester's name or avatar. */
  children: ReactNode;
}

/** The hover card of a ticket's requester. It fetches nothing until it opens. */
export function TicketsCustomerProfileCard({ ticket, children, ...popover }: TicketsCustomerProfileCardProps) {
  // An empty name falls back to the email in the trigger's label.
  const { name, email } = ticket.requester;
  return (
    <ProfilePopoverCard
      {...popover}
      trigger={children}
      triggerLabel={`Profile of ${name || email}`}
      resetKey={ticket.ID}
    >
      {(close) => <TicketCustomerCard ticket={ticket} onClose={close} />}
    </ProfilePopoverCard>
  );
}
