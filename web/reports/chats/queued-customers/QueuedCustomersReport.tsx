/*
 * Shows how many customers queued, how long they waited and at what hours. One query feeds both
 * time series cards, which differ in their metrics and breakdown, and a second query feeds the
 * heatmap. Both are built from the same filters and time zone, and the reader's changes reach all
 * three cards through them.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useQueuedVisitors } from "@/services/reports/queued-visitors.get";
import { HeatMapCard } from "../../cards/HeatMapCard";
import { HeatMapWarnings } from "../../cards/HeatMapWarnings";
import { ReportBody } from "../../cards/ReportBody";
import { useQueuedVisitorsFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { buildHeatMapQuery } from "../../query/heat-map-query";
import { ReportName } from "../../report-names";
import { QueueCard } from "./QueueCard";
import {
  buildQueueQueries,
  getQueued,
  QUEUED_COUNT_METRICS,
  QUEUED_COUNT_ROWS,
  WAITING_TIME_METRICS,
} from "./queue-figures";

export function QueuedCustomersReport() {
  const [filters] = useQueuedVisitorsFilters();
  const [timezone] = useReportTimezone();
  // Keeps the last figures on screen while new filters load, so the cards don't fall back to their
  // empty state.
  const options = { placeholderData: keepPreviousData };
  // Holds the current period and, when dates are compared, the other one. Both cards read this
  // result, so counts and waiting times describe the same customers.
  const queue = useQueuedVisitors(buildQueueQueries(filters, timezone), options);
  // Separate because the heatmap has its own query builder and yields a single result.
  const heatmap = useQueuedVisitors([buildHeatMapQuery(filters, timezone)], options);
  // The empty default lets the cards render before the first load, without guarding against
  // undefined.
  const { data = [], isFetching } = queue;
  const hourly = heatmap.data?.[0];

  // The counts pass their own breakdown rows because the direction of a good trend is set there
  // and not in the chart metrics.
  return (
    <ReportBody queries={[queue, heatmap]}>
      <QueueCard
        {...{ data, isFetching }}
        title="Queued customers"
        tooltip="How many customers were waiting for a chat, how many of them ended up chatting and how many left the queue."
        metrics={QUEUED_COUNT_METRICS}
        breakdown={{ rows: QUEUED_COUNT_ROWS, seriesColumnSize: 200 }}
      />
      <QueueCard
        {...{ data, isFetching }}
        title="Average waiting time"
        tooltip="How long your customers had to wait in a queue before entering the chat."
        metrics={WAITING_TIME_METRICS}
        breakdown={{ exportFilenamePrefix: "average_waiting_time", seriesColumnSize: 210 }}
      />
      {hourly && (
        <HeatMapCard
          title="Queued customers heatmap"
          tooltip="See what time of day customers have to wait. Use this data to plan your team's shifts."
          subtitle={<HeatMapWarnings filters={filters} comparable="time or groups" />}
          reportName={ReportName.QueuedCustomers}
          result={hourly}
          isFetching={heatmap.isFetching}
          getValue={getQueued}
          countName={{ one: "queued customer", other: "queued customers" }}
          emptyVariant="queuedCustomers"
          exportFilename="queued_customers_heatmap.csv"
        />
      )}
    </ReportBody>
  );
}
