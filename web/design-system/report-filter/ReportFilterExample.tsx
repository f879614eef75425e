/*
 * Hosts one filter and keeps its state, so it can be tried without a real report. The filter reads
 * its teams and teammates from the context, which is empty while loading.
 */
import { useState } from "react";
import { FilterPeopleContext } from "../filter/filter-people-context";
import type { ReportFilterDefinition, ReportFilterProps, ReportFilterState } from "./report-filter.types";

/**
 * Teams get their index as id, so "Sales" is 0; a teammate's id is the name in lower case.
 */
const PEOPLE = {
  teams: ["Sales", "General", "Spanish support"].map((name, id) => ({ id, name })),
  teammates: ["Grace Kim", "Ada Novak", "Ben Okafor"].map((name) => ({ id: name.toLowerCase(), name })),
};

interface ReportFilterExampleProps<Value> extends Partial<Pick<ReportFilterProps<Value>, "kind" | "initiallyOpen">> {
  definition: ReportFilterDefinition<Value>;
  start?: ReportFilterState<Value>;
  isLoading?: boolean;
}

/** A minimal report toolbar, for examples and tests. */
export function ReportFilterExample<Value>({
  definition: { component: Component, label, icon, compareEnabled },
  start = {},
  kind = "secondary",
  initiallyOpen = false,
  isLoading = false,
}: ReportFilterExampleProps<Value>) {
  // Null means removed, while an empty object is a filter that is still there without a value.
  // Calling `onChange` without an argument gives the latter.
  const [state, setState] = useState<ReportFilterState<Value> | null>(start);
  if (!state) return <p>Removed</p>;
  return (
    <FilterPeopleContext value={isLoading ? {} : PEOPLE}>
      <Component
        {...{ kind, label, icon, compareEnabled, initiallyOpen }}
        value={state}
        onChange={(next = {}) => setState(next)}
        onRemove={() => setState(null)}
        onCancel={() => {
          // Closing the editor removes the filter only if nothing has been applied; an existing
          // value stays.
          if (state.value === undefined) setState(null);
        }}
      />
    </FilterPeopleContext>
  );
}
