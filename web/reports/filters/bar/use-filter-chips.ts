import { isEqual, pickBy } from "es-toolkit";
import { type JSXElementConstructor, useState } from "react";
import type { ReportFilterDefinition, ReportFilterState } from "@/design-system/report-filter/report-filter.types";
import type { ReportFiltersPatch } from "../report-filters.types";

/** A definition, whatever the type of its value. */
export interface AnyFilterDefinition extends Omit<ReportFilterDefinition<unknown>, "component"> {
  component: JSXElementConstructor<never>;
}

type Filter = ReportFilterState<unknown> | undefined;
type Filters = Record<string, Filter>;

interface Chip {
  key: string;
  /** Why a chip without a value is shown. It goes when its popover is closed. */
  emptyBecause?: "added" | "cleared";
}

const isEmpty = (filter: Filter) =>
  filter?.value === undefined || (Array.isArray(filter.value) && filter.value.length === 0);

/** Keeps the order of the chips that stay, and appends new ones. */
function syncChips(chips: Chip[], filters: Filters): Chip[] {
  const kept = chips.flatMap((chip) => (filters[chip.key] ? { key: chip.key } : chip.emptyBecause ? chip : []));
  const added = Object.keys(filters).filter((key) => !chips.some((chip) => chip.key === key));
  return [...kept, ...added.map((key) => ({ key }))];
}

/** Which filters of a toolbar have a chip, oldest first, and what their actions do to the report's filters. */
export function useFilterChips(
  definitions: readonly AnyFilterDefinition[],
  value: ReportFiltersPatch,
  onChange: (patch: ReportFiltersPatch) => void,
) {
  const applied = pickBy(
    value,
    (filter, key) => filter !== undefined && definitions.some((one) => one.key === key),
  ) as Filters;
  // `shown` is ahead of `applied` until a change reaches the URL, so that a quick second click builds on the first.
  const [state, setState] = useState(() => ({ applied, shown: applied, chips: syncChips([], applied) }));
  if (!isEqual(applied, state.applied)) setState({ applied, shown: applied, chips: syncChips(state.chips, applied) });
  const { shown, chips } = state;

  function update(nextChips: Chip[], patch: Filters) {
    setState({ ...state, chips: nextChips, shown: { ...shown, ...patch } });
    if (Object.keys(patch).length > 0) onChange(patch);
  }
  const unset = (keys: string[]) => Object.fromEntries(keys.map((key) => [key, undefined]));
  const without = (keys: string[]) => chips.filter(({ key }) => !keys.includes(key));
  const remove = (key: string) => update(without([key]), unset([key]));

  return {
    chips,
    getValue: (key: string) => shown[key] ?? {},
    add: (key: string) => update([...chips, { key, emptyBecause: "added" }], {}),
    remove,
    change({ key, exclusiveWith = [] }: AnyFilterDefinition, filter: Filter) {
      const changed: Chip = isEmpty(filter) ? { key, emptyBecause: "cleared" } : { key };
      const excluding = definitions.filter((other) => other.exclusiveWith?.includes(key)).map((other) => other.key);
      const excluded = [...exclusiveWith, ...excluding];
      const nextChips = without(excluded).map((chip) => (chip.key === key ? changed : chip));
      update(nextChips, { ...unset(excluded), [key]: filter });
    },
    cancel(key: string) {
      if (isEmpty(shown[key]) && chips.some((chip) => chip.key === key)) remove(key);
    },
    clearAll: (extra?: ReportFiltersPatch) =>
      update([], { ...unset(chips.map(({ key }) => key)), ...(extra as Filters) }),
  };
}
