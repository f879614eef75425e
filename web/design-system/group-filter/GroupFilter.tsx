/*
 * Defines a report filter by team, in a plain and a comparable form. Both use one component, which
 * turns the teams from context into entries for the generic list filter.
 */
import { useMemo } from "react";
import { Group } from "@/icons/lib/Group";
import { useFilterPeople } from "../filter/filter-people-context";
import { type ReportFilterEntry, ReportListFilter } from "../report-filter/ReportListFilter";
import type { ReportFilterDefinition, ReportFilterProps } from "../report-filter/report-filter.types";

function TeamsFilter(props: ReportFilterProps<string[]>) {
  const { teams } = useFilterPeople();
  // Missing teams give undefined rather than an empty list. The array stays the same one until
  // `teams` changes.
  const entries = useMemo(
    () =>
      teams?.map(
        ({ id, name }): ReportFilterEntry => ({
          key: String(id),
          name,
          avatar: { type: "text", text: name, shape: "rounded-square", size: "2xs" },
        }),
      ),
    [teams],
  );
  return <ReportListFilter {...props} entries={entries} />;
}

/** Narrows a report to chosen teams. */
export const GroupFilter: ReportFilterDefinition<string[]> = {
  key: "team",
  label: "Team",
  icon: Group,
  component: TeamsFilter,
};

/**
 * Has the same `key` as `GroupFilter`, so the two are told apart only by `compareEnabled`.
 */
export const ComparableGroupFilter: ReportFilterDefinition<string[]> = { ...GroupFilter, compareEnabled: true };
