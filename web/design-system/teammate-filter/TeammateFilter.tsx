/*
 * Defines a report filter by teammate, once plain and once with comparison enabled. The
 * definitions are plain objects that name the component to render. That component reads the
 * teammates from context, turns them into list entries and leaves the rest, including the chosen
 * values in its props, to ReportListFilter.
 */
import { useMemo } from "react";
import { Person } from "@/icons/lib/Person";
import { useFilterPeople } from "../filter/filter-people-context";
import { type ReportFilterEntry, ReportListFilter } from "../report-filter/ReportListFilter";
import type { ReportFilterDefinition, ReportFilterProps } from "../report-filter/report-filter.types";

function TeammatesFilter(props: ReportFilterProps<string[]>) {
  const { teammates } = useFilterPeople();
  // The entries are rebuilt only when the teammates change. Without teammates the result is
  // undefined rather than an empty list, and it is passed on like that. A teammate without an
  // avatar gets one made from the name.
  const entries = useMemo(
    () =>
      teammates?.map(
        ({ id, name, avatar }): ReportFilterEntry => ({
          key: id,
          name,
          avatar: { type: avatar ? "image" : "text", src: avatar, text: name, size: "2xs" },
        }),
      ),
    [teammates],
  );
  return <ReportListFilter {...props} entries={entries} />;
}

/** Narrows a report or a list to chosen teammates. */
export const TeammateFilter: ReportFilterDefinition<string[]> = {
  key: "agent",
  label: "Teammate",
  icon: Person,
  component: TeammatesFilter,
};

/**
 * Keeps the key "agent" of the plain definition, so the two can't be told apart by key.
 */
export const ComparableTeammateFilter: ReportFilterDefinition<string[]> = {
  ...TeammateFilter,
  compareEnabled: true,
};
