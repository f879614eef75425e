/*
 * Turns the chat list's filters, kept in the automations store, into a menu and a row of chips.
 * Picking a filter in the menu adds its key to activeKeys and opens its chip; applying a choice
 * writes the value to visibility, suggested or autotags in the same object. The list reads that
 * object too, so a change here also refilters the list. Which popover is open is local state and
 * holds one key at a time.
 */
import { useState } from "react";
import { FilterMenu } from "@/design-system/list/FilterMenu";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { Automation } from "@/icons/lib/Automation";
import { LockBlack } from "@/icons/lib/LockBlack";
import { Tag } from "@/icons/lib/Tag";
import { CANNED_RESPONSE_EVENT_NAMES } from "@/services/configuration/canned-responses/canned-response-events";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import { type CannedChatsFilterKey, type CannedChatsFilters, useAutomationsStore } from "@/stores/automations";
import { AUTOTAG_KEYS, SUGGESTION_KEYS } from "./filter-chat-responses";

/**
 * A chip's key and its stored field can differ: autotag is the key in activeKeys, autotags the
 * field that holds the choice. The const assertion keeps the field names literal, so
 * filters[field] gets the type of that field.
 */
const FILTERS = {
  access: { label: "Access", icon: LockBlack, field: "visibility" },
  suggested: { label: "Suggested", icon: Automation, field: "suggested" },
  autotag: { label: "Auto-tag", icon: Tag, field: "autotags" },
} as const;
const MENU = Object.entries(FILTERS).map(([key, filter]) => ({ ...filter, key: key as CannedChatsFilterKey }));

const ACCESS_OPTIONS = (["Shared", "Private"] as const).map((value) => ({ key: value, label: value, value }));

/**
 * Puts "All" first and the none option last, with a divider after "All" and after the last entry.
 * With no entries only the first divider remains. The any and none keys are the ones that
 * matchesKeys looks for in a choice.
 */
function withAnyAndNone(entries: [string, string][], keys: typeof AUTOTAG_KEYS, noneName: string) {
  return [
    { key: keys.any, name: "All", withDivider: true },
    ...entries.map(([key, name], at) => ({ key, name, withDivider: at === entries.length - 1 })),
    { key: keys.none, name: noneName },
  ];
}

const SUGGESTION_ITEMS = withAnyAndNone(Object.entries(CANNED_RESPONSE_EVENT_NAMES), SUGGESTION_KEYS, "Not suggested");

/** The "Filter" menu and the chips of the active filters. */
export function CannedChatsFilterMenu() {
  const { filters, setFilters } = useAutomationsStore((state) => state.cannedChats);
  const [openKey, setOpenKey] = useState<CannedChatsFilterKey>();
  const { activeKeys } = filters;
  // Only the auto-tag chip needs the tag names, so the query waits until that chip is active.
  // Until the data arrives the chip offers just "All" and "Not tagged".
  const tags = chatTagsQuery.useQuery({}, { enabled: activeKeys.includes("autotag") }).data ?? [];
  // Spreads the filters of this render, so a second call in the same handler would undo the first.
  // Callers put all their changes into one object, as remove does.
  const change = (changes: Partial<CannedChatsFilters>) => setFilters({ ...filters, ...changes });

  function add(key: CannedChatsFilterKey) {
    change({ activeKeys: [...activeKeys, key] });
    setOpenKey(key);
  }

  function remove(key: CannedChatsFilterKey, { keepPopoverOpen = false } = {}) {
    // The cleared value has to fit the field: null for visibility, an empty list for the two
    // others, whose length is read when filtering.
    const cleared = { [FILTERS[key].field]: key === "access" ? null : [] };
    change(keepPopoverOpen ? cleared : { ...cleared, activeKeys: activeKeys.filter((other) => other !== key) });
    if (!keepPopoverOpen) setOpenKey(undefined);
  }

  function renderChip(key: CannedChatsFilterKey) {
    const { label, icon, field } = FILTERS[key];
    const chip = {
      filterName: label,
      icon,
      tooltipMode: "always",
      isOpen: openKey === key,
      onOpen: () => setOpenKey(key),
      onRemove: (options?: { keepPopoverOpen: boolean }) => remove(key, options),
      // Cancelling a chip that has no stored choice drops it, so no chip stays without an effect.
      // The length works for both kinds of value: "Shared" has 6, an empty list 0 and null none.
      onCancel: () => (filters[field]?.length ? setOpenKey(undefined) : remove(key)),
    } as const;
    if (field === "visibility") {
      return (
        <OptionsFilter
          key={key}
          {...chip}
          options={ACCESS_OPTIONS}
          initialValue={ACCESS_OPTIONS.find(({ value }) => value === filters.visibility)?.value}
          onApply={(visibility) => {
            change({ visibility });
            setOpenKey(undefined);
          }}
        />
      );
    }
    const isAutotag = field === "autotags";
    // map returns a new array, so sorting it leaves the query's data in its order. The names
    // double as keys, because a response's auto-tags are matched by name.
    const names = tags.map(({ name }) => name).sort((a, b) => a.localeCompare(b));
    const items = isAutotag
      ? withAnyAndNone(
          names.map((name) => [name, name]),
          AUTOTAG_KEYS,
          "Not tagged",
        )
      : SUGGESTION_ITEMS;
    return (
      <MultiSelectFilter
        key={key}
        {...chip}
        listItems={items}
        operators={[]}
        exclusiveKeys={[(isAutotag ? AUTOTAG_KEYS : SUGGESTION_KEYS).any]}
        showSearch={isAutotag}
        searchPlaceholder="Search options"
        initialValue={{ operator: ListFilterOperator.Any, items: filters[field] }}
        onApply={(value) => change({ [field]: value.items })}
      />
    );
  }

  return (
    <>
      <FilterMenu filters={MENU} activeKeys={activeKeys} onAdd={add} onRemove={(key) => remove(key)} />
      {activeKeys.map(renderChip)}
    </>
  );
}
