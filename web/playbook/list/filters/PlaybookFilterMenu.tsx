/*
 * Offers four filters in a menu and shows a chip for each one in use. The values belong to the
 * caller: changes go out through onChange and come back as props. Held here are only the open chip
 * and the order of the chips. Adding a filter from the menu just opens its chip, which has no
 * value yet; applying a value makes the filter count as used, and cancelling before that lets the
 * chip go.
 */
import { isEqual } from "es-toolkit";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { FilterMenu } from "@/design-system/list/FilterMenu";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter, type MultiSelectFilterOption } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { type FilterOption, OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { Calendar } from "@/icons/lib/Calendar";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { CircleDashed } from "@/icons/lib/CircleDashed";
import { CircleMinus } from "@/icons/lib/CircleMinus";
import { Person } from "@/icons/lib/Person";
import { Rocket } from "@/icons/lib/Rocket";
import { ToggleLeft } from "@/icons/lib/ToggleLeft";
import { useAccounts } from "@/services/accounts/accounts.list";
import { CreatedOnFilter } from "./CreatedOnFilter";
import { NO_FILTERS, type PlaybookFilters, PlaybookPublishedFilter, PlaybookStatusFilter } from "./playbook-filters";

/**
 * The keys are also keys of PlaybookFilters, so a filter's value and its empty value can be looked
 * up by them. Their order is that of the menu.
 */
const FILTERS = {
  createdBy: { label: "Created by", icon: Person },
  createdOn: { label: "Created on", icon: Calendar },
  status: { label: "Status", icon: ToggleLeft },
  published: { label: "Published", icon: Rocket },
};
type FilterId = keyof typeof FILTERS;
const FILTER_IDS = Object.keys(FILTERS) as FilterId[];
const MENU = FILTER_IDS.map((key) => ({ key, ...FILTERS[key] }));

const STATUS_OPTIONS: FilterOption<PlaybookStatusFilter>[] = [
  { key: "active", value: PlaybookStatusFilter.Active, label: "Active", icon: CheckCircle },
  { key: "inactive", value: PlaybookStatusFilter.Inactive, label: "Inactive", icon: CircleMinus },
];
const PUBLISHED_OPTIONS: FilterOption<PlaybookPublishedFilter>[] = [
  { key: "published", value: PlaybookPublishedFilter.True, label: "Is published", icon: Rocket },
  { key: "draft", value: PlaybookPublishedFilter.False, label: "Is draft", icon: CircleDashed },
];

/**
 * Accounts without a name are listed by their ID. The sort works on the array that map has made,
 * so the result of useAccounts is not reordered.
 */
function useAccountOptions(): MultiSelectFilterOption[] {
  return useAccounts()
    .map(
      ({ account_id, name, properties: { avatar_url: src } }): MultiSelectFilterOption => ({
        key: account_id,
        name: name || account_id,
        avatar: { type: src ? "image" : "text", src, size: "2xs" },
      }),
    )
    .sort((a, b) => a.name.localeCompare(b.name));
}

/** Keeps the order of the chips. A filter that has just got a value comes first. */
function useFilterOrder(filters: PlaybookFilters): FilterId[] {
  const [order, setOrder] = useState<FilterId[]>([]);
  // A filter is in use once it differs from its empty value. The comparison is deep because
  // createdBy is an array and createdOn an object.
  const used = FILTER_IDS.filter((id) => !isEqual(filters[id], NO_FILTERS[id]));
  // New ones go first and the rest keep their places: with status shown and createdBy just set,
  // ["status"] becomes ["createdBy", "status"]. A filter that lost its value drops out.
  const next = [...used.filter((id) => !order.includes(id)), ...order.filter((id) => used.includes(id))];
  if (isEqual(next, order)) return order;
  // Setting state while rendering makes React render this component again at once. The check above
  // ends this, since the second pass computes the same order.
  setOrder(next);
  return next;
}

interface PlaybookFilterMenuProps {
  filters: PlaybookFilters;
  onChange: (changes: Partial<PlaybookFilters>) => void;
  onClear: () => void;
}

/** The "Filter" menu and the chips of the active filters. */
export function PlaybookFilterMenu({ filters, onChange, onClear }: PlaybookFilterMenuProps) {
  const [openId, setOpenId] = useState<FilterId>();
  const accounts = useAccountOptions();
  const used = useFilterOrder(filters);
  // The opened filter stands first while it has no value. useFilterOrder puts it first too once it
  // has one, so the chip does not jump.
  const shown = openId && !used.includes(openId) ? [openId, ...used] : used;

  function remove(id: FilterId): void {
    onChange({ [id]: NO_FILTERS[id] });
    setOpenId(undefined);
  }

  function renderChip(id: FilterId) {
    const disclosure = {
      isOpen: openId === id,
      onOpen: () => setOpenId(id),
      onCancel: () => setOpenId(undefined),
      onRemove: () => remove(id),
    };
    // Closes the chip after a value is applied. The createdBy case calls onChange directly and
    // leaves openId as it is.
    const change = (changes: Partial<PlaybookFilters>) => {
      onChange(changes);
      setOpenId(undefined);
    };
    const chip = { ...disclosure, filterName: FILTERS[id].label, icon: FILTERS[id].icon, showLabel: false };
    switch (id) {
      case "createdOn":
        return (
          <CreatedOnFilter
            key={id}
            {...disclosure}
            range={filters.createdOn}
            onApply={(createdOn) => change({ createdOn })}
          />
        );
      case "createdBy":
        return (
          <MultiSelectFilter
            key={id}
            {...chip}
            searchPlaceholder="Select users"
            listItems={accounts}
            operators={[]}
            initialValue={{ operator: ListFilterOperator.Any, items: filters.createdBy }}
            onApply={({ items }) => onChange({ createdBy: items })}
          />
        );
      // Choosing the value that is already set clears it: with "Active" in the filter, picking
      // Active again applies null.
      case "status":
        return (
          <OptionsFilter
            key={id}
            {...chip}
            tooltipMode="always"
            options={STATUS_OPTIONS}
            initialValue={filters.status ?? undefined}
            onApply={(status) => change({ status: status === filters.status ? null : status })}
          />
        );
      case "published":
        return (
          <OptionsFilter
            key={id}
            {...chip}
            options={PUBLISHED_OPTIONS}
            initialValue={filters.published ?? undefined}
            onApply={(published) => change({ published: published === filters.published ? null : published })}
          />
        );
    }
  }

  return (
    <>
      <FilterMenu filters={MENU} activeKeys={used} onAdd={setOpenId} onRemove={remove} />
      {shown.map(renderChip)}
      {used.length > 0 && (
        <Button kind="plain" size="sm" onClick={onClear}>
          Clear all
        </Button>
      )}
    </>
  );
}
