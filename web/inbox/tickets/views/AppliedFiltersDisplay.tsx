/*
 * Turns a set of filters into chips that can't be edited, by way of the shared summary builder.
 * That builder returns texts for each condition, except for the customer, whose bare ID goes to a
 * chip of its own.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { FixedFilterChip } from "../../list/FixedFilterChip";
import { CustomerFilterChip } from "../filters/chips/CustomerFilterChip";
import { buildAppliedFilterSummary, ticketConditions } from "../filters/ticket-conditions";
import { TicketFilterId } from "../filters/ticket-filter-keys";
import { useTicketFilterData } from "../filters/use-ticket-filter-data";
import styles from "./SaveViewModal.module.css";

/** A view's conditions as read-only chips. */
export function AppliedFiltersDisplay({ filters }: { filters: TicketFilters }) {
  const { availableLanguages, tags, agents, teams, displayLoadingState } = useTicketFilterData();
  // The builder looks names up in these lists. Drawn before they're loaded, a tag could appear as
  // its raw ID and a teammate could be left out.
  if (displayLoadingState) return <SkeletonText width={160} height={28} animated />;
  return (
    <div className={styles.chips}>
      {buildAppliedFilterSummary(filters, availableLanguages, tags, agents, teams).map(({ filter, values }) =>
        filter === TicketFilterId.CustomerId ? (
          <CustomerFilterChip key={filter} customerId={values[0] ?? ""} />
        ) : (
          <FixedFilterChip key={filter} {...ticketConditions[filter]} values={values} />
        ),
      )}
    </div>
  );
}
