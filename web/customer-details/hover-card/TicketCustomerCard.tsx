/*
 * Finds the customer behind a ticket and draws their card, with nothing shown while their record
 * is loading.
 */
import { BaseCustomerProfileCard } from "./BaseCustomerProfileCard";
import { type TicketOfCustomer, useTicketCustomer } from "./use-ticket-customer";

export function TicketCustomerCard({ ticket, onClose }: { ticket: TicketOfCustomer; onClose: () => void }) {
  const { customer, customerId, isLoading } = useTicketCustomer(ticket);
  return isLoading ? null : <BaseCustomerProfileCard {...{ customer, customerId, onClose }} />;
}
