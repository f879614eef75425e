/*
 * Shows a table of metrics by day, week or month, with the choice kept in the URL's `period`
 * param. The header writes that param; the page reads it back, queries with it and the report's
 * time zone, and joins the answer with the names of teammates and teams. The resulting table feeds
 * both the view and the CSV export.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { capitalize } from "es-toolkit";
import { useMemo } from "react";
import { useLocation, useSearchParams } from "react-router";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ReportIllustration } from "@/design-system/illustration/ReportIllustration";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { track } from "@/services/analytics/analytics.instance";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { metricsBreakdownQuery } from "@/services/reports/metrics-breakdown.get";
import type { BreakdownPeriod } from "@/services/reports/metrics-breakdown.types";
import { ExportCsvButton } from "../cards/ExportCsvButton";
import { ReportGeneratedAt } from "../cards/ReportGeneratedAt";
import { useReportDirectory } from "../directories/report-directory";
import { useReportTimezone } from "../filters/report-preferences";
import { ReportFrame } from "../frame/ReportFrame";
import { ShareReportButton } from "../frame/ShareReportButton";
import { ReportName } from "../report-names";
import styles from "./MetricsBreakdown.module.css";
import { MetricsBreakdownTable } from "./MetricsBreakdownTable";
import {
  buildMetricsBreakdownCsv,
  buildMetricsBreakdownTable,
  type MetricsBreakdownTableData,
} from "./metrics-breakdown-table";

export const METRICS_BREAKDOWN_TITLE = "Metrics breakdown";

const PERIODS: BreakdownPeriod[] = ["day", "week", "month"];

/**
 * An absent or unknown value, such as `?period=year`, counts as day.
 */
const readPeriod = (params: URLSearchParams) => PERIODS.find((period) => period === params.get("period")) ?? "day";

interface HeaderProps {
  period: BreakdownPeriod;
  isRefetching: boolean;
  /**
   * Undefined until the figures and both name lists are there, which keeps the export disabled.
   */
  table?: MetricsBreakdownTableData;
}

function MetricsBreakdownHeader({ period, isRefetching, table }: HeaderProps) {
  const { pathname } = useLocation();
  const write = useSearchParamsWriter();
  function choose(id: string) {
    // Day is passed as undefined, since `readPeriod` falls back on it without a param.
    write({ period: id === "day" ? undefined : id }, { push: true });
    track().reportsBreakdownPeriodTypeChanged({ path: pathname, reports_period: id });
  }
  return (
    <>
      <SegmentedControl
        size="sm"
        className={styles.periods}
        buttons={PERIODS.map((id) => ({ id, label: capitalize(id), loading: isRefetching && id === period }))}
        currentId={isRefetching ? "" : period}
        onButtonClick={choose}
      />
      <ShareReportButton reportName={ReportName.MetricsBreakdown} />
      <ExportCsvButton
        iconOnly
        filename="metrics-breakdown.csv"
        reportName={ReportName.MetricsBreakdown}
        source="metrics_breakdown"
        disabled={!table}
        getCsv={() => (table ? buildMetricsBreakdownCsv(table) : "")}
      />
    </>
  );
}

export function MetricsBreakdownPage() {
  const [params] = useSearchParams();
  const [timezone] = useReportTimezone();
  const period = readPeriod(params);
  const { isWidgetInstalled } = useChatWidgetStatus();
  const { teammates, teams } = useReportDirectory();
  // The last period's figures stay while the next ones load. Such a query isn't pending, so
  // `isRefetching` is true then too, and the header marks the new period as loading.
  const { data, isRefetching, dataUpdatedAt } = metricsBreakdownQuery.useQuery(
    { period, timezone },
    { placeholderData: keepPreviousData, throwOnError: true },
  );
  const table = useMemo(() => {
    if (!data || !teammates || !teams) return undefined;
    // Ids become strings so that numbers and strings are looked up alike. An id without a name is
    // shown as it is.
    const names = new Map([...teammates, ...teams].map(({ id, name }) => [String(id), name]));
    // Kept figures belong to the earlier choice: after a switch from day to week, `period` is
    // already week while `data.period` is still day.
    return buildMetricsBreakdownTable(data, data.period, (id) => names.get(id) ?? id);
  }, [data, teammates, teams]);
  // False while nothing has loaded, so that the skeleton shows first.
  const isEmpty = data?.cells.length === 0;

  function renderBody() {
    // Comes before the check of the table, so an empty answer doesn't wait for names.
    if (isEmpty) {
      return (
        <EmptyState
          centered
          illustration={<ReportIllustration />}
          title="No metrics to break down yet"
          description="Chat with customers or handle tickets to compare your key figures by day, week and month."
        />
      );
    }
    if (!table) return <TableSkeleton rows={12} columns={6} />;
    // `dataUpdatedAt` is 0 while kept figures stand in for a period not loaded before, so no time
    // is shown.
    return (
      <>
        <MetricsBreakdownTable {...table} />
        <div className={styles.note}>
          {dataUpdatedAt > 0 && <ReportGeneratedAt dateTime={dataUpdatedAt} timezone={timezone} />}
        </div>
      </>
    );
  }
  return (
    <ReportFrame
      fill
      width="wide"
      title={METRICS_BREAKDOWN_TITLE}
      rightNode={!isEmpty && isWidgetInstalled && <MetricsBreakdownHeader {...{ period, isRefetching, table }} />}
    >
      {renderBody()}
    </ReportFrame>
  );
}
