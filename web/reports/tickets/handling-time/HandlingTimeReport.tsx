/*
 * Shows how long tickets stay in each status, as a chart by date and as assignee tables. The
 * chart's totals come from a query of their own, and the split data supplies the dates and the
 * tables.
 */
import { useMemo } from "react";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import { ReportBody } from "../../cards/ReportBody";
import { useHandlingTimeByStatusFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { buildTicketReportQuery } from "../../query/ticket-report-query";
import { ReportName } from "../../report-names";
import { TicketChartCard } from "../TicketChartCard";
import { AssigneeCards } from "../tables/AssigneeCards";
import { KEEP_PREVIOUS } from "../ticket-report-data";
import { getHandlingTimeMetrics, HANDLING_TIME_TABLE, handlingTimeData } from "./handling-time-figures";

export function HandlingTimeReport() {
  const [filters] = useHandlingTimeByStatusFilters();
  const [timezone] = useReportTimezone();
  const total = TicketReportsApi.handlingTimeTotal.useQuery([buildTicketReportQuery(filters, timezone)], KEEP_PREVIOUS);
  const { queries, byDate, ...tables } = handlingTimeData.useData(filters);
  // Until the total query has data, the metrics are still built, but their totals are undefined.
  const metrics = useMemo(() => getHandlingTimeMetrics(total.data?.[0]?.records), [total.data]);
  // The combined flag is passed after the tables spread, so it replaces the tables' own
  // isFetching.
  const isFetching = total.isFetching || tables.isFetching;
  return (
    <ReportBody queries={[total, ...queries]}>
      <TicketChartCard
        title="Handling time by status"
        tooltip="The median time a ticket stays in Open, Pending, or On hold statuses."
        reportName={ReportName.HandlingTimeByStatus}
        results={byDate}
        {...{ metrics, isFetching }}
        breakdown={{ seriesColumnSize: 150 }}
      />
      <AssigneeCards table={HANDLING_TIME_TABLE} {...tables} isFetching={isFetching} />
    </ReportBody>
  );
}
