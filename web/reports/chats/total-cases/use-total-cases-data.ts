/*
 * Loads the figures of the total cases report and derives the totals and their change from the
 * period before. The prefetch and the hook build their queries through the same function, so with
 * nobody chosen they ask for the same data.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { mapValues } from "es-toolkit";
import { useMemo } from "react";
import { totalCasesQuery } from "@/services/reports/total-cases.get";
import { useFernholtTeammates } from "../../directories/report-directory";
import { useReportTimezone } from "../../filters/report-preferences";
import type { QueryFiltersState } from "../../query/report-filters-state";
import { buildTotalCasesQueries, getCaseTotals } from "./case-figures";

/** With chosen teammates the queries wait for their help-desk ids. */
const needsHelpDeskAgents = ({ agent }: QueryFiltersState) => Boolean(agent?.value?.length);

export function prefetchTotalCases(filters: QueryFiltersState, timezone: string): void {
  // Built without the agents, the queries would lack the teammates' help-desk ids and differ from
  // those the hook sends later.
  if (needsHelpDeskAgents(filters)) return;
  const { periods, heatMap } = buildTotalCasesQueries(filters, timezone, []);
  void totalCasesQuery.prefetch(periods);
  void totalCasesQuery.prefetch(heatMap);
}

export function useTotalCasesData(filters: QueryFiltersState) {
  const [timezone] = useReportTimezone();
  const agents = useFernholtTeammates();
  const queries = buildTotalCasesQueries(filters, timezone, agents ?? []);
  // Without chosen teammates the queries don't depend on the agents, so they needn't wait for
  // them.
  const options = { enabled: agents !== undefined || !needsHelpDeskAgents(filters), placeholderData: keepPreviousData };
  const periods = totalCasesQuery.useQuery(queries.periods, options);
  const heatMap = totalCasesQuery.useQuery(queries.heatMap, options);

  const figures = useMemo(() => {
    const [current, previous] = periods.data ?? [];
    // The order follows the periods query. A delta is current minus previous: 120 cases after 100
    // give 20.
    const [totals, before] = [getCaseTotals(current), getCaseTotals(previous)];
    return { data: current ? [current] : [], totals, deltas: mapValues(totals, (total, key) => total - before[key]) };
  }, [periods.data]);
  return { ...figures, periods, heatMap };
}
