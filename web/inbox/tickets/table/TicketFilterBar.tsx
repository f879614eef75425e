/*
 * Renders the bar above the ticket table: search, the filter menu with its chips, and the buttons
 * for clearing filters and saving a view. The filters are read from shared hooks, and clearing
 * them writes to the URL's search parameters. The one state held here is the filter just picked,
 * which links the menu to the chips.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { FilterBarButton } from "@/design-system/filter/FilterBarButton";
import { Filter } from "@/icons/lib/Filter";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { ActiveTicketFilterChips } from "../filters/chips/ActiveTicketFilterChips";
import type { TicketFilterId } from "../filters/ticket-filter-keys";
import { useTicketFilterMenu } from "../filters/use-ticket-filter-menu";
import { useTicketFilters } from "../filters/use-ticket-filters";
import type { TicketPagedList } from "../list/paged/use-ticket-list";
import { TicketSearchBar } from "../search/TicketSearchBar";
import { TicketListSaveViewButton } from "../views/SaveViewMenu";
import { useTicketView } from "../views/use-ticket-view";
import styles from "./TicketTable.module.css";

const SORTING_PARAMS = ["sortBy", "order"];

/**
 * Maps each key to null except those for sorting, so `a=1&a=2&order=asc` gives one entry, `a:
 * null`, and the order of the list survives a clearing.
 */
const clearAllButSorting = (params: URLSearchParams) =>
  Object.fromEntries([...params.keys()].filter((key) => !SORTING_PARAMS.includes(key)).map((key) => [key, null]));

function TicketFilterMenuButton({ onFilterSelect }: { onFilterSelect: (filter: TicketFilterId) => void }) {
  // The menu's hook sits in this small component, so its state changes re-render the button and
  // not the whole bar.
  const { menuProps } = useTicketFilterMenu(onFilterSelect);
  return (
    <ActionMenu
      {...menuProps}
      triggerRenderer={
        <FilterBarButton icon={Filter} aria-label="Open ticket filters menu">
          Filter
        </FilterBarButton>
      }
    />
  );
}

/** `visible` keeps the bar above an empty list, where there is otherwise nothing to filter. */
export function TicketFilterBar({ list, visible = false }: { list: TicketPagedList; visible?: boolean }) {
  const { hasFiltersOrSearchApplied } = useTicketFilters();
  const { isCustomView } = useTicketView();
  const writeParams = useSearchParamsWriter();
  // Set by the menu and handed to the chips, which set it back to null through
  // `resetActiveFilter`.
  const [activeFilter, setActiveFilter] = useState<TicketFilterId | null>(null);
  // An applied filter can be the reason why the list is empty, so the bar has to stay for it to be
  // changed or cleared.
  const isNeeded = !list.isEmptyList || list.showListLoadingState || hasFiltersOrSearchApplied || visible;
  // Missing access outranks `visible`. The return comes after the hooks, which must run in the
  // same order on each render.
  if (list.hasNoAccessToTickets || !isNeeded) return null;
  return (
    <div className={styles["ticket-filters"]}>
      <div className={styles["ticket-filters__filters"]}>
        <div className={styles.search}>
          <TicketSearchBar />
        </div>
        <TicketFilterMenuButton onFilterSelect={setActiveFilter} />
        <ActiveTicketFilterChips activeFilter={activeFilter} resetActiveFilter={() => setActiveFilter(null)} />
      </div>
      <div className={styles["ticket-filters__actions"]}>
        {hasFiltersOrSearchApplied && !isCustomView && (
          <Button kind="plain" size="sm" onClick={() => writeParams(clearAllButSorting, { push: true })}>
            Clear all
          </Button>
        )}
        <TicketListSaveViewButton />
      </div>
    </div>
  );
}
