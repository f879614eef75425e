/*
 * Provides chips that show a condition without letting it be edited. `FixedFilterChip` does the
 * drawing, and `CustomerFilterChip` looks up how to call a customer and passes the result on as a
 * single value.
 */
import { FilterTag } from "@/design-system/filter/FilterTag";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import type { IconComponent } from "@/icons/icon-component";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { TicketFilterId } from "../ticket-filter-keys";
import { ticketFilterLooks } from "../ticket-filter-labels";

interface FixedFilterChipProps {
  name: string;
  icon: IconComponent;
  /**
   * The first one is shown on the chip and the tooltip lists all of them. The length is passed on
   * as the total, so three values show the first with a total of three.
   */
  values: string[];
  /** Without it the chip is read-only. */
  onRemove?: () => void;
}

/** A chip without an editor. */
export function FixedFilterChip({ name, icon, values, onRemove }: FixedFilterChipProps) {
  return (
    <FilterTag
      size="sm"
      kind="secondary"
      readOnly={!onRemove}
      icon={icon}
      filterName={name}
      value={values[0]}
      totalOptions={values.length}
      tooltipMode="always"
      tooltipContent={<FilterTooltip label={`${name} is`} values={values} />}
      onRemove={onRemove}
    />
  );
}

export function CustomerFilterChip({ customerId, onRemove }: { customerId: string; onRemove?: () => void }) {
  const customer = useMergedCustomer(customerId).data;
  // `||` rather than `??`, so that an empty text is skipped too. The ID is the last resort and
  // stands in until the customer has loaded.
  const identity = customer?.name || customer?.email || customerId;
  return <FixedFilterChip {...ticketFilterLooks[TicketFilterId.CustomerId]} values={[identity]} onRemove={onRemove} />;
}
