/*
 * Shows the average first response time, as a chart by date with a target and as assignee tables,
 * both fed by one split data source.
 */
import { TargetMetric } from "@/services/reports/report-metrics";
import { ReportBody } from "../../cards/ReportBody";
import { useTicketsFirstResponseTimeFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { TicketChartCard } from "../TicketChartCard";
import { AssigneeCards } from "../tables/AssigneeCards";
import { RESPONSE_TIME_METRICS, RESPONSE_TIME_TABLE, responseTimeData } from "./response-time-figures";

export function ResponseTimeReport() {
  const [filters] = useTicketsFirstResponseTimeFilters();
  // responseTimeData is set up to include targets, which goes with the chart's target below. The
  // rest, isFetching included, is passed on to the assignee cards.
  const { queries, byDate, ...tables } = responseTimeData.useData(filters);
  return (
    <ReportBody queries={queries}>
      <TicketChartCard
        title="First response time"
        tooltip="The average time from the creation of a ticket to the first reply of a teammate."
        reportName={ReportName.TicketsFirstResponseTime}
        results={byDate}
        isFetching={tables.isFetching}
        metrics={RESPONSE_TIME_METRICS}
        target={{ metric: TargetMetric.TicketsFirstResponseTime, kind: "ticket", unit: "seconds" }}
      />
      <AssigneeCards table={RESPONSE_TIME_TABLE} {...tables} />
    </ReportBody>
  );
}
