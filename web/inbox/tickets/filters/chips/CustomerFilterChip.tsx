/*
 * Shows the customer condition under the best name at hand: the name, then the email unless emails
 * are hidden from this agent, then the ID. `||` also skips an empty name, and the ID covers the
 * time before the customer has loaded.
 */
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { FixedFilterChip } from "../../../list/FixedFilterChip";
import { ticketConditions } from "../ticket-conditions";
import { TicketFilterId } from "../ticket-filter-keys";

export function CustomerFilterChip({ customerId, onRemove }: { customerId: string; onRemove?: () => void }) {
  const customer = useMergedCustomer(customerId).data;
  const isEmailHidden = useCustomerEmailHidden();
  const identity = customer?.name || (!isEmailHidden && customer?.email) || customerId;
  return <FixedFilterChip {...ticketConditions[TicketFilterId.CustomerId]} values={[identity]} onRemove={onRemove} />;
}
