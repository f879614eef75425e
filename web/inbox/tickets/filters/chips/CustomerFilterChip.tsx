import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { FixedFilterChip } from "../../../list/FixedFilterChip";
import { TicketFilterId } from "../ticket-filter-keys";
import { ticketFilterLooks } from "../ticket-filter-labels";

export function CustomerFilterChip({ customerId, onRemove }: { customerId: string; onRemove?: () => void }) {
  const customer = useMergedCustomer(customerId).data;
  const isEmailHidden = useCustomerEmailHidden();
  const identity = customer?.name || (!isEmailHidden && customer?.email) || customerId;
  return <FixedFilterChip {...ticketFilterLooks[TicketFilterId.CustomerId]} values={[identity]} onRemove={onRemove} />;
}
