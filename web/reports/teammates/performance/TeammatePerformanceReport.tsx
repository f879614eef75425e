/*
 * Loads the figures of a range and its comparison range, and shows them as summary tiles above a
 * table with a CSV export. `buildStaffQueries` turns filters and time zone into queries with the
 * main range first, so `results[0]` is that range. `listTeammates` decides who is listed and in
 * which order, and `buildTeammatePerformance` makes the cells that tiles, table and export share.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { difference } from "es-toolkit";
import { useMemo } from "react";
import { type TeammatePerformanceResult, teammatePerformanceQuery } from "@/services/reports/teammate-reports.get";
import { getExportFilename } from "../../cards/breakdown/breakdown-rows";
import { ChartCard } from "../../cards/ChartCard";
import { ExportCsvButton } from "../../cards/ExportCsvButton";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { ReportBody } from "../../cards/ReportBody";
import { ReportSkeletonLoader } from "../../cards/ReportGrid";
import { type ReportDirectory, useReportDirectory } from "../../directories/report-directory";
import { useTeammatePerformanceFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { useReportLinkContext } from "../../links/report-link";
import { ReportName } from "../../report-names";
import { buildStaffQueries, listStaff } from "../staff-queries";
import { PerformanceTable } from "./PerformanceTable";
import { buildPerformanceCsv, buildTeammatePerformance, type ListedTeammate } from "./performance-figures";
import { getMetricLink } from "./performance-links";
import { SummaryMetricTiles } from "./SummaryMetricTiles";

const reportName = ReportName.TeammatePerformance;

/** The people that the filters choose, and the bots that had chats or were online. The busiest come first. */
function listTeammates({ teammates = [], bots = [] }: ReportDirectory, result: TeammatePerformanceResult) {
  // Looks at the main range alone: a bot that was active only in the comparison range isn't
  // listed.
  const activeIds = Object.keys(result.records);
  // The bots' ids are taken out first, because `listStaff` treats active ids that it can't find
  // among the teammates as people who have left.
  const people = listStaff(
    teammates,
    result.request,
    difference(
      activeIds,
      bots.map(({ id }) => id),
    ),
  );
  // Somebody without a record counts as 0 chats and sinks to the end. The sort is stable, so at
  // equal counts people stay ahead of bots.
  const countChats = ({ id }: ListedTeammate) => result.records[id]?.chats_count ?? 0;
  return [
    ...people.map(({ id, name, email }): ListedTeammate => ({ id, name, email, teammateType: "person" })),
    ...bots
      .filter(({ id }) => activeIds.includes(id))
      .map(({ id, name }): ListedTeammate => ({ id, name, teammateType: "bot" })),
  ].sort((a, b) => countChats(b) - countChats(a));
}

export function TeammatePerformanceReport() {
  const [filters] = useTeammatePerformanceFilters();
  const [timezone] = useReportTimezone();
  const directory = useReportDirectory();
  const linkContext = useReportLinkContext();
  // While changed filters load, the previous results stay in place, and `isFetching` marks the
  // card as loading.
  const query = teammatePerformanceQuery.useQuery(buildStaffQueries(filters, timezone), {
    placeholderData: keepPreviousData,
  });
  const { data: results } = query;
  // Hooks can't follow the early return below, so this may run before the directory is complete;
  // `listTeammates` then takes the missing lists as empty.
  const performance = useMemo(
    () => results?.[0] && buildTeammatePerformance(results, listTeammates(directory, results[0])),
    [results, directory],
  );
  // Waits for both lists, but lets empty ones through. Without the wait, ids would stand in for
  // names until the teammates arrived.
  if (!directory.teammates || !directory.bots) return <ReportSkeletonLoader />;

  const rows = performance?.teammatesBreakdown ?? [];
  // The tiles' links carry the teammates chosen in the filter, while a link in the table names the
  // teammate of its own row.
  const who = { agent: { value: filters.agent?.value } };
  return (
    <ReportBody queries={[query]}>
      {performance && results?.[0] && (
        <>
          <SummaryMetricTiles summary={performance.summary} getLink={(key) => getMetricLink(key, linkContext, who)} />
          <ChartCard
            title="Teammates"
            loading={query.isFetching}
            headerRight={
              <ExportCsvButton
                source="table"
                reportName={reportName}
                filename={getExportFilename(reportName, results[0])}
                getCsv={() => buildPerformanceCsv(rows)}
                disabled={rows.length === 0}
              />
            }
            chart={
              rows.length > 0 ? (
                <PerformanceTable rows={rows} isCompared={results.length > 1} />
              ) : (
                <NoDataEmptyState variant="chatBased" reportName={reportName} />
              )
            }
          />
        </>
      )}
    </ReportBody>
  );
}
