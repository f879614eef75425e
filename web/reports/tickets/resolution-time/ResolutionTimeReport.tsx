/*
 * Shows the average resolution time, as a chart by date and as assignee tables. One split data
 * source feeds both, so a single fetching flag serves the whole page.
 */
import { ReportBody } from "../../cards/ReportBody";
import { useTicketsResolutionTimeFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { TicketChartCard } from "../TicketChartCard";
import { AssigneeCards } from "../tables/AssigneeCards";
import { RESOLUTION_TIME_METRICS, RESOLUTION_TIME_TABLE, resolutionTimeData } from "./resolution-time-figures";

export function ResolutionTimeReport() {
  const [filters] = useTicketsResolutionTimeFilters();
  // What remains after queries and byDate, isFetching included, goes to the assignee cards as it
  // is.
  const { queries, byDate, ...tables } = resolutionTimeData.useData(filters);
  return (
    <ReportBody queries={queries}>
      <TicketChartCard
        title="Resolution time"
        tooltip="The average time until a ticket is solved, from its creation and from its assignment to the teammate who solved it."
        reportName={ReportName.TicketsResolutionTime}
        results={byDate}
        isFetching={tables.isFetching}
        metrics={RESOLUTION_TIME_METRICS}
      />
      <AssigneeCards table={RESOLUTION_TIME_TABLE} {...tables} />
    </ReportBody>
  );
}
