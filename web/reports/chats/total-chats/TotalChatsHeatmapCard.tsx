/*
 * Shows chat counts as a heat map by giving HeatMapCard each record's total as the value. The
 * warnings become the subtitle, so the report that renders the card decides which ones appear.
 */
import type { ReactNode } from "react";
import type { TotalChatsRecord, TotalChatsResult } from "@/services/reports/reports.types";
import { type CountName, HeatMapCard } from "../../cards/HeatMapCard";
import { HeatMapWarnings } from "../../cards/HeatMapWarnings";
import { useTotalChatsFilters } from "../../filters/report-filters-hooks";
import type { ReportName } from "../../report-names";

interface TotalChatsHeatmapCardProps {
  data: TotalChatsResult;
  isFetching: boolean;
  tooltip: ReactNode;
  countName: CountName;
  reportName: ReportName;
  warnings: ReactNode;
  exportFilename: string;
}

/**
 * Kept outside the component so that the function stays the same between renders.
 */
const getTotal = ({ total }: TotalChatsRecord) => total;

export function TotalChatsHeatmapCard({ data, countName, reportName, warnings, ...card }: TotalChatsHeatmapCardProps) {
  return (
    <HeatMapCard
      {...card}
      result={data}
      getValue={getTotal}
      countName={countName}
      reportName={reportName}
      subtitle={warnings}
      emptyVariant="chatBased"
      linksToArchive
    />
  );
}

/**
 * Reads the filters from the hook and not from props, so it describes the total chats filters
 * wherever it is rendered.
 */
export function TotalChatsHeatmapWarnings() {
  const [filters] = useTotalChatsFilters();
  return <HeatMapWarnings filters={filters} comparable="time, groups or agents" />;
}
