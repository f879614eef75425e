/*
 * Adapts the total chats result to the general heat map card, and provides the warnings for
 * filters that the heat map can't honor. The card takes its warnings as a prop, so the two
 * components are joined by whoever renders them.
 */
import type { ReactNode } from "react";
import type { TotalChatsRecord, TotalChatsResult } from "@/services/reports/reports.types";
import { type CountName, HeatMapCard } from "../cards/HeatMapCard";
import { ChartCardWarning } from "../cards/ReportRangeLimitNote";
import { useTotalChatsFilters } from "../filters/report-filters-hooks";
import type { ReportName } from "../report-names";
import { HEAT_MAP_MAX_DAYS } from "./use-total-chats-report-data";

interface TotalChatsHeatmapCardProps {
  data: TotalChatsResult;
  isFetching: boolean;
  tooltip: ReactNode;
  /**
   * Becomes the card's `countName`, whereas `reportNameAnalytics` becomes its `reportName`. Mind
   * the shift when renaming either.
   */
  reportName: CountName;
  reportNameAnalytics: ReportName;
  warnings: ReactNode;
  exportFilename: string;
}

const getTotal = ({ total }: TotalChatsRecord) => total;

export function TotalChatsHeatmapCard({
  data,
  reportName,
  reportNameAnalytics,
  warnings,
  ...card
}: TotalChatsHeatmapCardProps) {
  return (
    <HeatMapCard
      {...card}
      result={data}
      getValue={getTotal}
      countName={reportName}
      reportName={reportNameAnalytics}
      subtitle={warnings}
      emptyVariant="chatBased"
      linksToArchive
    />
  );
}

/** Says which of the chosen filters the heat map leaves out. */
export function TotalChatsHeatmapWarnings() {
  const [{ from, to, agent, team }] = useTotalChatsFilters();
  // An empty list of agents or teams to compare with has length 0 and doesn't count as a
  // comparison.
  const isComparing = Boolean(from.compareValue || agent?.compareValue?.length || team?.compareValue?.length);
  // Both warnings can show together. The range warning starts at a difference of 32 days, which is
  // where `buildHeatMapQuery` begins to cut the range.
  return (
    <>
      {isComparing && (
        <ChartCardWarning data-testid="comparison-warning">
          Comparing filters such as time, groups or agents is unavailable in heatmap visualization.
        </ChartCardWarning>
      )}
      {from.value.until(to.value).days > HEAT_MAP_MAX_DAYS && (
        <ChartCardWarning data-testid="31days-warning">
          Heatmap visualization is limited to a maximum range of 31 days.
        </ChartCardWarning>
      )}
    </>
  );
}
