/*
 * Renders the chips of the conditions that narrow the ticket list. Which chips appear depends on
 * the selected filters, on the separate undelivered filter and on which chip is open, either from
 * the "Filter" menu or by a click. Conditions without an editor get a fixed chip; the others get a
 * list or date chip that reports opening and closing back to here. Ticket fields have a chip of
 * their own after the rest.
 */
import { Fragment, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { useCachedEntities } from "@/foundation/query/hooks";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { TextFields } from "@/icons/lib/TextFields";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { customFieldsKeys } from "@/services/fernholt/custom-fields/custom-fields.keys";
import { customFieldsQuery } from "@/services/fernholt/custom-fields/custom-fields.list";
import type { TicketField } from "@/services/fernholt/help-desk.types";
import { FixedFilterChip } from "../../../list/FixedFilterChip";
import { ticketConditions } from "../ticket-conditions";
import { isDateFilter, TicketFilterId } from "../ticket-filter-keys";
import { useTicketFilters } from "../use-ticket-filters";
import { useUndeliveredFilter } from "../use-undelivered-filter";
import { CustomerFilterChip } from "./CustomerFilterChip";
import { TicketListFilterChip } from "./TicketListFilterChip";

const TicketDateFilterChip = lazyWithRetry(async () => (await import("./TicketDateFilterChip")).TicketDateFilterChip);

/**
 * Stands for the `customFieldsExist` condition, which isn't a `TicketFilterId` and so bypasses
 * `renderChip`. Removing it drops the whole condition, not a single field.
 */
function TicketFieldChip({ apiKeys }: { apiKeys: string[] }) {
  const writeParams = useSearchParamsWriter();
  // A key without a matching field, for instance while the fields are loading, is shown as it is.
  const fields = useCachedEntities<TicketField>(customFieldsQuery.useQuery().data, customFieldsKeys.get);
  return (
    <FixedFilterChip
      name="Ticket field"
      icon={TextFields}
      values={apiKeys.map((apiKey) => fields.find((field) => field.apiKey === apiKey)?.displayName ?? apiKey)}
      onRemove={() => writeParams({ customFieldsExist: null }, { push: true })}
    />
  );
}

interface ActiveFilterProps {
  /** The condition just chosen in the "Filter" menu, whose chip is open. */
  activeFilter: TicketFilterId | null;
  /**
   * Has to clear `activeFilter` in the parent, or the chip would count as open even after it is
   * closed.
   */
  resetActiveFilter: () => void;
}

/** One chip for each condition of the list. Renders no wrapper: the parent lays the chips out. */
export function ActiveTicketFilterChips({ activeFilter, resetActiveFilter }: ActiveFilterProps) {
  const { filters, selectedFilters, setFilter, viewId } = useTicketFilters();
  const { isUndeliveredFilterActive, removeUndeliveredFilter } = useUndeliveredFilter();
  // Kept apart from `activeFilter`, which the parent owns: this one is for chips opened by
  // clicking on them.
  const [clickedFilter, setClickedFilter] = useState<TicketFilterId | null>(null);
  const isOpen = (id: TicketFilterId) => id === activeFilter || id === clickedFilter;
  // An open chip stays when its last value is unchecked, so that another one can be chosen.
  const isShown = (id: TicketFilterId) =>
    id === TicketFilterId.Undelivered ? isUndeliveredFilterActive : selectedFilters.includes(id) || isOpen(id);

  // The three fixed chips are handled first. What is left has an editor and needs the open state.
  function renderChip(id: TicketFilterId) {
    const look = ticketConditions[id];
    // Its state comes from `useUndeliveredFilter`, so it is removed there and not through
    // `setFilter`.
    if (id === TicketFilterId.Undelivered) {
      return <FixedFilterChip {...look} values={["Not delivered in last 7 days"]} onRemove={removeUndeliveredFilter} />;
    }
    if (id === TicketFilterId.RequesterEmail) {
      const remove = () => setFilter("requester.email", undefined);
      return <FixedFilterChip {...look} values={[filters["requester.email"] ?? ""]} onRemove={remove} />;
    }
    if (id === TicketFilterId.CustomerId) {
      const remove = () => setFilter("customerID", undefined);
      return <CustomerFilterChip customerId={filters.customerID ?? ""} onRemove={remove} />;
    }
    // Shared by both kinds of editable chip, which spread it into their props.
    const disclosure = {
      isOpen: isOpen(id),
      onOpen: () => setClickedFilter(id),
      onCancel() {
        // Clears the state if it still belongs to this chip. If another chip was opened in the
        // meantime, a late cancel of this one doesn't close it.
        setClickedFilter((current) => (current === id ? null : current));
        // The chip may be open through the menu instead, and then it is the parent's state that
        // has to be reset.
        if (id === activeFilter) resetActiveFilter();
      },
    };
    return isDateFilter(id) ? (
      <TicketDateFilterChip id={id} {...disclosure} />
    ) : (
      <TicketListFilterChip id={id} {...disclosure} />
    );
  }

  // The key remounts the chips when the view changes, so no local state of an editor carries over.
  // Chips follow the order of the `TicketFilterId` values, not the order in which they were
  // chosen, and each has its own boundary, so a chip that is loading doesn't hide its neighbours.
  return (
    <Fragment key={viewId}>
      {Object.values(TicketFilterId)
        .filter(isShown)
        .map((id) => (
          <ContentBoundary key={id} fallback={<SkeletonText width={96} height={28} animated />}>
            {renderChip(id)}
          </ContentBoundary>
        ))}
      {filters.customFieldsExist && <TicketFieldChip apiKeys={filters.customFieldsExist} />}
    </Fragment>
  );
}
