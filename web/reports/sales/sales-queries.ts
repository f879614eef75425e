/*
 * Builds the request objects of the sales reports from the filter state, timezone and currency.
 * The general builder returns one query for a grouped report and otherwise two, with the current
 * range first. The AI agent builder narrows the state and reuses the general one, while the
 * campaigns builder makes a single yearly query of its own.
 */
import type { ReportQuery, SalesQuery } from "@/services/reports/reports.types";
import { getCompareRange, getRange } from "../filters/date-ranges";
import type { ReportFiltersState } from "../filters/report-filters.types";
import { toTotalChatsApiFilters } from "../query/chat-report-queries";
import { getPreviousRange, getReportDistribution, toRangeFilters } from "../query/report-range";
import { hasReportStats } from "../targets/use-report-stats";

export interface SalesContext {
  filters: ReportFiltersState;
  timezone: string;
  currency: string;
}

/** The current range and, unless it is grouped, its comparison: the chosen one, or else the period before. */
export function buildSalesQueries({ filters: state, timezone, currency }: SalesContext): SalesQuery[] {
  const { from, to, agent, team, saleTiming } = state;
  const distribution = getReportDistribution(state.distribution, from.value, to.value);
  // Without a sale timing no `sale_in_chat` condition is handed on; "during_chat" gives true and
  // any other set value gives false.
  const timing = saleTiming?.value && { sale_in_chat: saleTiming.value === "during_chat" };
  const filters = toTotalChatsApiFilters({ from, to, agent, team }, timezone, timing);
  const query = { distribution, timezone, currency, filters };
  if (state.groupBy?.value) return [{ ...query, group_by: state.groupBy.value, include_top_orders: true }];

  // These are spread over the current filters below, so the comparison takes its range from here
  // and keeps the other conditions.
  const compared = toRangeFilters(getCompareRange(state) ?? getPreviousRange(getRange(state)), timezone);
  return [
    {
      ...query,
      include_top_orders: true,
      include_targets: true,
      ...(hasReportStats(distribution) && { include_stats: true }),
    },
    { ...query, filters: { ...filters, ...compared } },
  ];
}

/** The AI agent report has no teammate or team filter and no grouping, whatever its URL holds. */
export function buildAiAgentSalesQueries({ filters, ...context }: SalesContext): SalesQuery[] {
  // Leaving out `groupBy` makes the call below take the ungrouped path, so the result holds two
  // queries. The chosen distribution is dropped as well.
  const { from, to, saleTiming } = filters;
  return buildSalesQueries({ ...context, filters: { from, to, saleTiming } });
}

export function buildTopCampaignsQueries({ filters: { from, to, team }, timezone, currency }: SalesContext) {
  const filters = toTotalChatsApiFilters({ from, to, team }, timezone);
  return [{ distribution: "year", timezone, currency, filters }] satisfies ReportQuery[];
}
