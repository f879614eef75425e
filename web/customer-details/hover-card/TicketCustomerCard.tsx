import { BaseCustomerProfileCard } from "./BaseCustomerProfileCard";
import { type TicketOfCustomer, useTicketCustomer } from "./use-ticket-customer";

export function TicketCustomerCard({ ticket }: { ticket: TicketOfCustomer }) {
  const { customer, customerId, isLoading } = useTicketCustomer(ticket);
  return isLoading ? null : <BaseCustomerProfileCard customer={customer} customerId={customerId} />;
}
