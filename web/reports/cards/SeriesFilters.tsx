import { isEqual } from "es-toolkit";
import type { ReportApiFilters, ReportResult } from "@/services/reports/reports.types";
import { ChartLegendFilter } from "../charts/legend/ChartLegendFilter";
import { TeamLegendFilter, TeammateLegendFilter } from "../directories/LegendFilters";
import { formatDateRangeLabel } from "../report-dates";
import { getRequestDays } from "./breakdown/breakdown-rows";

type Results = readonly Pick<ReportResult<unknown>, "request">[];

/** The range of one result. All labels name the year once the results span more than one. */
export function getSeriesRangeLabel(results: Results, index: number): string {
  const ranges = results.map(({ request }) => getRequestDays(request));
  const years = new Set(ranges.flatMap(({ from, to }) => [from.slice(0, 4), to.slice(0, 4)]));
  const range = ranges[index];
  return range ? formatDateRangeLabel(range.from, range.to, { alwaysDisplayYear: years.size > 1 }) : "";
}

interface SeriesFiltersProps {
  results: Results;
  index: number;
  /** False where the range is already the label. */
  withRange?: boolean;
}

/** What sets one result apart from those it is compared with: its range, teammates or teams. */
export function SeriesFilters({ results, index, withRange = true }: SeriesFiltersProps) {
  const all = results.map(
    ({ request }): ReportApiFilters => ({ ...request.filters, ...request.filters.agent_response }),
  );
  const differs = (key: keyof ReportApiFilters) => all.some((other) => !isEqual(other[key], all[0]?.[key]));
  const filters = all[index];
  return (
    <>
      {withRange && (differs("from") || differs("to")) && (
        <ChartLegendFilter values={[getSeriesRangeLabel(results, index)]} />
      )}
      {differs("agents") && <TeammateLegendFilter filter={filters?.agents} />}
      {differs("groups") && <TeamLegendFilter filter={filters?.groups} />}
    </>
  );
}
