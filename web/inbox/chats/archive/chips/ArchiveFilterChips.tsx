/*
 * Shows a chip for each active filter, with an editor that suits the kind of filter. Chips for
 * dates, lists and choices share useChipDisclosure for opening and removal; the remaining filters
 * get a chip that can only be removed. Chips read and write through useArchiveFilters, and the
 * list's operators and the archive's are translated in both directions on the way.
 */
import { useFilterPopoverState } from "@/design-system/filter/use-filter-popover-state";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { greetingQuery } from "@/services/configuration/greetings/greetings.get";
import { FixedFilterChip } from "../../../list/FixedFilterChip";
import { useArchiveRouteConfig } from "../archive-section";
import { archiveFilterLooks } from "../filters/archive-filter-looks";
import {
  type ArchiveFilterKey,
  CHOICE_LABELS,
  type ChoiceFilterKey,
  FilterOperator,
  isChoiceFilter,
  type ListFilterKey,
  NO_TAG,
  toChoice,
} from "../filters/archive-filters";
import { summarizeArchiveFilterValue } from "../filters/summarize-filter-value";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { ArchiveDateChip } from "./ArchiveDateChip";
import styles from "./ArchiveFilterChips.module.css";
import { isListFilter, useFilterOptions } from "./filter-options";

/** A chip that was just added opens at once, and goes away if it is closed without a value. */
function useChipDisclosure(key: ArchiveFilterKey) {
  const { filters, removeFilter } = useArchiveFilters();
  const { value } = filters[key];
  const onRemove = () => removeFilter(key);
  // A value of null means that the chip was just added, so it starts open. One that comes with a
  // value, from a link for example, starts collapsed.
  const popover = useFilterPopoverState({ value, startCollapsed: value !== null, onClosedWithoutValue: onRemove });
  return {
    isOpen: popover.isVisible,
    onOpen: popover.open,
    onCancel: popover.close,
    onRemove,
    dismiss: popover.dismiss,
  };
}

const { Any, All, Exclude } = ListFilterOperator;
/**
 * A list filter that isn't named here offers no choice of operator.
 */
const OPERATORS: Partial<Record<ListFilterKey, ListFilterOperator[]>> = {
  tag: [Any, All, Exclude],
  country: [Any, Exclude],
};

/**
 * A missing operator reads as Any, the same as Or.
 */
export const toKitOperator = (operator: FilterOperator | undefined): ListFilterOperator =>
  operator === FilterOperator.And ? All : operator === FilterOperator.Exclude ? Exclude : Any;

/**
 * The reverse of toKitOperator, except that a missing operator comes back as Or.
 */
const fromKitOperator = (operator: ListFilterOperator): FilterOperator =>
  operator === All ? FilterOperator.And : operator === Exclude ? FilterOperator.Exclude : FilterOperator.Or;

function ListChip({ filter }: { filter: ListFilterKey }) {
  const { filters, updateFilter, updateFilterOperator } = useArchiveFilters();
  const { isAiAgentSection } = useArchiveRouteConfig();
  const { options, isLoading, isError, getName } = useFilterOptions(filter);
  const { name, icon } = archiveFilterLooks[filter];
  const operator = toKitOperator(filters[filter].filterOperator);
  // The text goes to the end of the list as a disabled row, so options that are already known can
  // still be picked. Without loading or an error this is false and no row is added.
  const notice = isLoading ? "Loading…" : isError && "Couldn't load the options";
  return (
    <MultiSelectFilter
      {...useChipDisclosure(filter)}
      filterName={name}
      icon={icon}
      // Without its label, a chip that excludes a value would read like one that asks for it.
      showLabel={operator === Exclude}
      tooltipMode="always"
      operators={OPERATORS[filter] ?? []}
      initialValue={{ operator, items: filters[filter].value ?? [] }}
      listItems={notice ? [...options, { key: notice, name: notice, disabled: true }] : options}
      exclusiveKeys={filter === "tag" ? [NO_TAG] : undefined}
      selectAllOptionText={filter === "aiAgent" && !isAiAgentSection ? "Select all" : undefined}
      labelResolver={getName}
      onApply={(next) => {
        // A changed operator is written by itself and leaves the items alone. An emptied selection
        // becomes null instead of an empty list, because null is what marks a chip as having no
        // value.
        if (next.operator !== operator) updateFilterOperator(filter, fromKitOperator(next.operator));
        else updateFilter(filter, next.items.length > 0 ? next.items : null);
      }}
    />
  );
}

function ChoiceChip({ filter }: { filter: ChoiceFilterKey }) {
  const { filters, updateFilter } = useArchiveFilters();
  // A choice takes one value, so picking it finishes the edit. That is why dismiss is kept here
  // rather than passed on.
  const { dismiss, ...disclosure } = useChipDisclosure(filter);
  const { name, icon } = archiveFilterLooks[filter];
  return (
    <OptionsFilter<string>
      {...disclosure}
      filterName={name}
      icon={icon}
      showLabel={false}
      tooltipMode="always"
      options={Object.entries(CHOICE_LABELS[filter]).map(([key, label]) => ({ key, label, value: key }))}
      initialValue={filters[filter].value ?? undefined}
      onApply={(option) => {
        // The value is written before the chip closes, because a chip that closes without one is
        // removed.
        updateFilter(filter, toChoice(filter, option));
        dismiss();
      }}
    />
  );
}

/**
 * A component of its own, so that the hook isn't called from the loop over the chips, whose number
 * changes.
 */
function DateChip() {
  return <ArchiveDateChip {...useChipDisclosure("date")} />;
}

/** A filter that only links set. */
function LinkedChip({ filter }: { filter: ArchiveFilterKey }) {
  const { filters, removeFilter } = useArchiveFilters();
  const campaignId = filter === "campaign" ? filters.campaign.value : null;
  // Hooks can't be skipped, so the query is called for other filters too, with -1 as a filler id
  // and fetching turned off.
  const campaign = greetingQuery.useQuery(campaignId ?? -1, { enabled: campaignId !== null }).data;
  // Until the campaign's name is there, or if it has none, the chip shows the summary of the
  // filter's value.
  const values = campaign?.name ? [campaign.name] : summarizeArchiveFilterValue(filters, filter);
  const isCustomerId = filter === "customerId" || filter === "childCustomerId";
  return (
    <FixedFilterChip
      {...archiveFilterLooks[filter]}
      label={isCustomerId ? "Customer ID:" : undefined}
      values={values}
      onRemove={() => removeFilter(filter)}
    />
  );
}

/**
 * The order matters for the last case only: what is neither a date, a list nor a choice is taken
 * for a filter set by a link. The key is the filter's name, so a chip keeps its open state when
 * others come and go.
 */
function renderArchiveFilterChip(key: ArchiveFilterKey) {
  if (key === "date") return <DateChip key={key} />;
  if (isListFilter(key)) return <ListChip key={key} filter={key} />;
  return isChoiceFilter(key) ? <ChoiceChip key={key} filter={key} /> : <LinkedChip key={key} filter={key} />;
}

export function ArchiveFilterChips() {
  const { activeFilters } = useArchiveFilters();
  // Leaves no empty region behind for screen readers.
  if (activeFilters.length === 0) return null;
  return (
    <section className={styles.chips} aria-label="Applied filters">
      {activeFilters.map(renderArchiveFilterChip)}
    </section>
  );
}
