import { isEqual } from "es-toolkit";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { FilterMenu } from "@/design-system/list/FilterMenu";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter, type MultiSelectFilterOption } from "@/design-system/multi-select-filter/MultiSelectFilter";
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

const FILTERS = {
  createdBy: { label: "Created by", icon: Person },
  createdOn: { label: "Created on", icon: Calendar },
  status: { label: "Status", icon: ToggleLeft },
  published: { label: "Published", icon: Rocket },
};
type FilterId = keyof typeof FILTERS;
const FILTER_IDS = Object.keys(FILTERS) as FilterId[];
const MENU = FILTER_IDS.map((key) => ({ key, ...FILTERS[key] }));

const STATUS_OPTIONS: MultiSelectFilterOption[] = [
  { key: PlaybookStatusFilter.Active, name: "Active", icon: CheckCircle },
  { key: PlaybookStatusFilter.Inactive, name: "Inactive", icon: CircleMinus },
];
const PUBLISHED_OPTIONS: MultiSelectFilterOption[] = [
  { key: PlaybookPublishedFilter.True, name: "Is published", icon: Rocket },
  { key: PlaybookPublishedFilter.False, name: "Is draft", icon: CircleDashed },
];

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
  const used = FILTER_IDS.filter((id) => !isEqual(filters[id], NO_FILTERS[id]));
  const next = [...used.filter((id) => !order.includes(id)), ...order.filter((id) => used.includes(id))];
  if (isEqual(next, order)) return order;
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
    if (id === "createdOn") {
      return (
        <CreatedOnFilter
          key={id}
          {...disclosure}
          range={filters.createdOn}
          onApply={(createdOn) => {
            onChange({ createdOn });
            setOpenId(undefined);
          }}
        />
      );
    }
    const value = filters[id];
    const isPeople = id === "createdBy";
    const options = isPeople ? accounts : id === "status" ? STATUS_OPTIONS : PUBLISHED_OPTIONS;
    return (
      <MultiSelectFilter
        key={id}
        {...disclosure}
        filterName={FILTERS[id].label}
        icon={FILTERS[id].icon}
        showLabel={false}
        showSearch={isPeople}
        searchPlaceholder="Select users"
        listItems={options}
        labelResolver={(key) => options.find((option) => option.key === key)?.name ?? key}
        operators={[]}
        initialValue={{ operator: ListFilterOperator.Any, items: [value ?? []].flat() }}
        // Of the two choices of a status only the last counts.
        onApply={({ items }) => onChange({ [id]: isPeople ? items : (items.at(-1) ?? null) })}
      />
    );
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
