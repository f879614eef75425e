/*
 * Shows solved and closed tickets as one chart and as tables per team and per teammate. A single
 * hook call reads everything for the current filters. Only the results by date are joined here;
 * the tables get theirs untouched and join them by row.
 */
import { useMemo } from "react";
import { ReportBody } from "../../cards/ReportBody";
import { useSolvedAndClosedFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { TicketChartCard } from "../TicketChartCard";
import { AssigneeCards } from "../tables/AssigneeCards";
import { joinByDate, RESOLVED_METRICS, RESOLVED_TABLE, solvedAndClosedData } from "./solved-and-closed-figures";

export function SolvedAndClosedReport() {
  const [filters] = useSolvedAndClosedFilters();
  // What remains in `tables` is spread into `AssigneeCards`: both table results and the fetching
  // flag.
  const { queries, byDate, ...tables } = solvedAndClosedData.useData(filters);
  const results = useMemo(() => joinByDate(byDate), [byDate]);
  return (
    <ReportBody queries={queries}>
      <TicketChartCard
        title="Resolved tickets"
        tooltip="Number of tickets solved and closed in a given time. A ticket that was solved and then closed counts in both."
        reportName={ReportName.TicketsSolvedAndClosed}
        results={results}
        isFetching={tables.isFetching}
        metrics={RESOLVED_METRICS}
      />
      <AssigneeCards table={RESOLVED_TABLE} {...tables} />
    </ReportBody>
  );
}
