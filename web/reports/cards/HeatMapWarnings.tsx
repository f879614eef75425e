import { exceedsHeatMap } from "../query/heat-map-query";
import type { QueryFiltersState } from "../query/report-filters-state";
import { ChartCardWarning } from "./ReportRangeLimitNote";

interface HeatMapWarningsProps {
  filters: QueryFiltersState;
  /** What the report can compare, such as "time or groups". */
  comparable?: string;
}

/** Says which of the chosen filters a heat map leaves out. */
export function HeatMapWarnings({ filters, comparable }: HeatMapWarningsProps) {
  const { from, agent, team } = filters;
  const isComparing = Boolean(from.compareValue || agent?.compareValue?.length || team?.compareValue?.length);
  return (
    <>
      {comparable && isComparing && (
        <ChartCardWarning data-testid="comparison-warning">
          Comparing filters such as {comparable} is unavailable in heatmap visualization.
        </ChartCardWarning>
      )}
      {exceedsHeatMap(filters) && (
        <ChartCardWarning data-testid="31days-warning">
          Heatmap visualization is limited to a maximum range of 31 days.
        </ChartCardWarning>
      )}
    </>
  );
}
