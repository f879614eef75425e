/*
 * Shows the team filter with two teams chosen, with a comparison, and while loading.
 */
import { ReportFilterExample } from "../report-filter/ReportFilterExample";
import { ComparableGroupFilter, GroupFilter } from "./GroupFilter";

/**
 * The values are team ids as strings, like the keys of the filter's entries.
 */
export function Teams() {
  return <ReportFilterExample definition={GroupFilter} start={{ value: ["0", "2"] }} />;
}

export function ComparedTeams() {
  return <ReportFilterExample definition={ComparableGroupFilter} start={{ value: ["0"], compareValue: ["1"] }} />;
}

export function Loading() {
  return <ReportFilterExample definition={GroupFilter} isLoading />;
}
