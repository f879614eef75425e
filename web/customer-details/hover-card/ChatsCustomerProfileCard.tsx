/*
 * Makes a customer's name or avatar in a chat the trigger of a profile popover. The card inside is
 * loaded by a dynamic import and gets the popover's `close` function, so that its profile button
 * can dismiss it. The customer's id serves as the popover's reset key, which ties its state to one
 * customer.
 */
import type { ReactNode } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ProfilePopoverCard } from "@/people/profile-card/ProfilePopoverCard";
import type { Customer } from "@/services/agent-chat/customer.types";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";

/**
 * The loader picks out the named export, as the module has no default one.
 */
const CurrentCustomerProfileCard = lazyWithRetry(
  async () => (await import("./BaseCustomerProfileCard")).CurrentCustomerProfileCard,
);

interface ChatsCustomerProfileCardProps {
  /** A chat's user will do: the rest is fetched when the card opens. */
  customer: Omit<Customer, "type">;
  isTriggerInline?: boolean;
  /** The customer's name or avatar. */
  children: ReactNode;
}

export function ChatsCustomerProfileCard({ customer, isTriggerInline, children }: ChatsCustomerProfileCardProps) {
  return (
    <ProfilePopoverCard
      trigger={children}
      triggerLabel={`Profile of ${customerNameOrFallback(customer.name)}`}
      isTriggerInline={isTriggerInline}
      resetKey={customer.id}
    >
      {(close) => <CurrentCustomerProfileCard known={customer} onClose={close} />}
    </ProfilePopoverCard>
  );
}
