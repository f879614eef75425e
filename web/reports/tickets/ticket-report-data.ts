import { keepPreviousData, type UseQueryResult } from "@tanstack/react-query";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { ReportQuery, ReportResult } from "@/services/reports/reports.types";
import type { SplitTicketReport } from "@/services/reports/ticket-reports.get";
import { useReportTimezone } from "../filters/report-preferences";
import type { QueryFiltersState } from "../query/report-filters-state";
import { buildTicketReportQuery } from "../query/ticket-report-query";
import { hasReportStats } from "../targets/use-report-stats";

export const KEEP_PREVIOUS = { placeholderData: keepPreviousData };

/** What a route's loader knows. */
export interface ReportState {
  filters: QueryFiltersState;
  timezone: string;
}

/** The query of a chart by date. */
export const toChartQuery = (query: ReportQuery, { includeTargets = false } = {}): ReportQuery => ({
  ...query,
  ...(includeTargets && { include_targets: true }),
  ...(hasReportStats(query.distribution) && { include_stats: true }),
});

interface SplitReportOptions {
  includeTargets?: boolean;
  /** Reads everything once for each of these statuses. */
  statuses?: string[];
}

/** The data of a report that has a chart by date, and tables per team and per teammate. */
export function createSplitReportData<Result extends ReportResult<object>, Figures>(
  report: SplitTicketReport<Result, Figures>,
  { includeTargets, statuses }: SplitReportOptions = {},
) {
  function buildQueries({ filters, timezone }: ReportState) {
    const query = buildTicketReportQuery(filters, timezone);
    const tables = statuses?.map((status) => ({ ...query, filters: { ...query.filters, status } })) ?? [query];
    return { tables, chart: tables.map((one) => toChartQuery(one, { includeTargets })) };
  }

  function prefetch(state: ReportState): void {
    const { chart, tables } = buildQueries(state);
    void report.byDate.prefetch(chart);
    void report.perTeam.prefetch(tables);
    void report.perTeammate.prefetch(tables);
  }

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each report, while its module loads.
  function useData(filters: QueryFiltersState) {
    const [timezone] = useReportTimezone();
    const { chart, tables } = buildQueries({ filters, timezone });
    const byDate = report.byDate.useQuery(chart, KEEP_PREVIOUS);
    const perTeam = report.perTeam.useQuery(tables, KEEP_PREVIOUS);
    const perTeammate = report.perTeammate.useQuery(tables, KEEP_PREVIOUS);
    const queries: [UseQueryResult, ...UseQueryResult[]] = [byDate, perTeam, perTeammate, ...useNameQueries()];
    return {
      byDate: byDate.data,
      perTeam: perTeam.data,
      perTeammate: perTeammate.data,
      queries,
      isFetching: queries.some(({ isFetching }) => isFetching),
    };
  }

  return { prefetch, useData };
}

/** The lists behind the directory. A table waits for them and fails with them, or everybody would read "Removed". */
export const useNameQueries = (): UseQueryResult[] => [fernholtAgentsQuery.useQuery(), ticketingTeams.list.useQuery()];
