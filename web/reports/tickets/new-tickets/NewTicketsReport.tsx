/*
 * Shows the new tickets report: a chart over the chosen range, a card that splits the same result
 * by source, and a heat map of the last week. Two queries to one endpoint feed it, the first
 * serving both the chart and the sources card. The report body receives both queries, while the
 * sources card and the heat map appear only once their own data is there.
 */
import { sum } from "es-toolkit";
import { useMemo } from "react";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { TargetMetric } from "@/services/reports/report-metrics";
import type { NewTicketsResult } from "@/services/reports/reports.types";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import { HeatMapCard } from "../../cards/HeatMapCard";
import { ReportBody } from "../../cards/ReportBody";
import { ChartLegend } from "../../charts/legend/ChartLegend";
import { LegendShare } from "../../charts/legend/LegendShare";
import { useNewTicketsFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ReportName } from "../../report-names";
import { TicketChartCard } from "../TicketChartCard";
import { KEEP_PREVIOUS } from "../ticket-report-data";
import {
  buildNewTicketsQueries,
  countNewTickets,
  getSourceMetrics,
  NEW_TICKETS,
  NEW_TICKETS_METRICS,
} from "./new-tickets-figures";

function TicketSourcesCard({ result, isFetching }: { result: NewTicketsResult; isFetching: boolean }) {
  // While there is no license this is undefined, and only the sources that have tickets are
  // listed.
  const available = useLicense()?.availableSources;
  // The memo keeps these arrays the same between renders until the result or the license's sources
  // change. Totals follow the order of the metrics, and the legend relies on that to match them by
  // index.
  const { results, metrics, totals } = useMemo(() => {
    const sources = getSourceMetrics(result, available);
    const records = Object.values(result.records);
    // With totals of 30 and 10, the first legend entry gets 30 as its part and 40 as the whole.
    return { results: [result], metrics: sources, totals: sources.map((source) => sumTotal(records, source)) };
  }, [result, available]);
  return (
    <TicketChartCard
      title="Ticket sources"
      reportName={ReportName.NewTickets}
      {...{ results, metrics, isFetching }}
      stacked
      tooltipMetrics="hovered"
      breakdown={{ exportFilenamePrefix: "ticket_sources", seriesColumnSize: 180 }}
      legend={metrics.map(({ label, color }, index) => (
        <ChartLegend
          key={label}
          displayDetails
          {...{ label, color }}
          total={totals[index]}
          totalDetail={<LegendShare part={totals[index] ?? 0} whole={sum(totals)} />}
        />
      ))}
    />
  );
}

export function NewTicketsReport() {
  const [filters] = useNewTicketsFilters();
  const [timezone] = useReportTimezone();
  // The queries are built on every render, so the heat map's seven days move on at the first
  // render after midnight in the report's timezone.
  const queries = buildNewTicketsQueries({ filters, timezone });
  const chart = TicketReportsApi.newTickets.useQuery(queries.chart, KEEP_PREVIOUS);
  const heatMap = TicketReportsApi.newTickets.useQuery(queries.heatMap, KEEP_PREVIOUS);
  // The sources card and the heat map use only the first result, whereas the main chart gets all
  // of them.
  const [byDate, byHour] = [chart.data?.[0], heatMap.data?.[0]];
  return (
    <ReportBody queries={[chart, heatMap]}>
      <TicketChartCard
        title="New tickets"
        tooltip="Number of new tickets created in a given time, excluding Spam and Trash tickets."
        reportName={ReportName.NewTickets}
        results={chart.data}
        isFetching={chart.isFetching}
        metrics={NEW_TICKETS_METRICS}
        target={{ metric: TargetMetric.NewTickets, kind: "ticket", unit: "count" }}
      />
      {byDate && <TicketSourcesCard result={byDate} isFetching={chart.isFetching} />}
      {byHour && (
        <HeatMapCard
          title="New tickets heatmap in last 7 days"
          tooltip="See what time of day you got the most new tickets. Use this data to prepare your team for traffic peaks."
          reportName={ReportName.NewTickets}
          result={byHour}
          isFetching={heatMap.isFetching}
          getValue={countNewTickets}
          countName={NEW_TICKETS}
          emptyVariant="ticketBased"
        />
      )}
    </ReportBody>
  );
}
