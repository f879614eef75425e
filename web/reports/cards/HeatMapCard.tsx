import { type ReactNode, useMemo } from "react";
import { buildCsv } from "@/foundation/files/csv";
import { formatHourRange } from "@/foundation/format/format-hour-range";
import { formatNumber, plural } from "@/foundation/format/numbers";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import type { ReportResult } from "@/services/reports/reports.types";
import { HeatMap } from "../charts/heat-map/HeatMap";
import {
  type HeatMapCell,
  type HeatMapDataPoint,
  layOutHeatMap,
  toHeatMapPoints,
} from "../charts/heat-map/heat-map-data";
import { getArchiveFilters } from "../charts/record-dates";
import { ReportTooltip, ReportTooltipRow } from "../charts/tooltips/ReportTooltip";
import { useHasArchiveLinks } from "../filters/applied-filters";
import { useOpenReportLink } from "../links/use-report-link-click";
import { formatReportDate, ReportDateFormat } from "../report-dates";
import type { ReportName } from "../report-names";
import type { Figure } from "./breakdown/breakdown-rows";
import { ChartCard, type ChartCardProps } from "./ChartCard";
import { ExportCsvButton } from "./ExportCsvButton";
import type { NoDataEmptyStateVariant } from "./empty/empty-state-variants";
import { NoDataEmptyState } from "./empty/NoDataEmptyState";

/** What is counted, in the singular and the plural. */
export interface CountName {
  one: string;
  other: string;
}

interface HeatMapCardProps<Figures> extends Pick<ChartCardProps, "tooltip" | "subtitle"> {
  title?: string;
  reportName: ReportName;
  /** A result with hourly records. */
  result: ReportResult<Figures>;
  isFetching?: boolean;
  /** A constant, or memoized. */
  getValue: (record: Figures) => Figure;
  countName: CountName;
  emptyVariant: NoDataEmptyStateVariant;
  /** Without it the card has no export. */
  exportFilename?: string;
  /** Whether a cell leads to the chats of its hour. */
  linksToArchive?: boolean;
  /** Replaces the count in the tooltip of a cell that has a record. */
  renderTooltipRows?: (record: Figures, color: string) => ReactNode;
}

/** The grid as it is on screen: a row per hour and a column per day. */
function buildHeatMapCsv(points: HeatMapDataPoint[]): string {
  const { days, hours, rows } = layOutHeatMap(points);
  const lines = rows.map((cells, row) => [
    hours[row]?.slice(0, 5),
    ...cells.map(({ data }) => data.dataPoint.value ?? 0),
  ]);
  return buildCsv(
    lines,
    ["hour", ...days].map((plainHeader, key) => ({ key, plainHeader })),
  );
}

/** A report's counts by day and hour, with tooltip, export, links and empty state. */
export function HeatMapCard<Figures>(props: HeatMapCardProps<Figures>) {
  const { title = "Heatmap", tooltip, subtitle, reportName, result, getValue, countName, exportFilename } = props;
  const points = useMemo(() => toHeatMapPoints(result.records, getValue), [result, getValue]);
  const isEmpty = points.every(({ value }) => !value);
  const openLink = useOpenReportLink();
  const linksToArchive = useHasArchiveLinks() && props.linksToArchive;

  function renderTooltip({ color, data: { dataPoint } }: HeatMapCell) {
    const date = formatReportDate(dataPoint.date, ReportDateFormat.DayMonthYearLong, result.request.timezone);
    const count = dataPoint.value ?? 0;
    const record = result.records[`${dataPoint.date}T${dataPoint.time}`];
    return (
      <ReportTooltip header={`${date}, ${formatHourRange(dataPoint.time)}`}>
        {(record && props.renderTooltipRows?.(record, color)) || (
          <ReportTooltipRow color={color} value={formatNumber(count)}>
            {plural(count, countName.one, countName.other)}
          </ReportTooltipRow>
        )}
      </ReportTooltip>
    );
  }

  const getLink = ({ date, time }: HeatMapDataPoint) =>
    buildChatArchiveLink({ filters: getArchiveFilters(result.request, `${date}T${time}`) });

  return (
    <ChartCard
      {...{ title, tooltip, subtitle }}
      loading={props.isFetching}
      headerRight={
        exportFilename && (
          <ExportCsvButton
            source="heatmap"
            filename={exportFilename}
            reportName={reportName}
            disabled={isEmpty}
            getCsv={() => buildHeatMapCsv(points)}
          />
        )
      }
      chart={
        isEmpty ? (
          <NoDataEmptyState variant={props.emptyVariant} reportName={reportName} />
        ) : (
          <HeatMap
            data={points}
            ariaLabel={`${countName.other} by day and hour`}
            tooltipRenderer={renderTooltip}
            // The tooltip covers the cells above, and has nothing to click.
            tooltipProps={{ nonInteractive: true }}
            onCellClick={linksToArchive ? ({ data }, event) => openLink(getLink(data.dataPoint), event) : undefined}
          />
        )
      }
    />
  );
}
