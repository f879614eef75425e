/*
 * Builds the lists of report queries that set a range against the one before it. Index 0 is the
 * current range and index 1 the previous, an order that readers of the results rely on.
 */
import type { ReportConditions, ReportQuery } from "@/services/reports/reports.types";
import { getPreviousRange, getReportDistribution, toRangeFilters } from "./report-range";

type RangeArguments = [from: Temporal.PlainDate, to: Temporal.PlainDate, timezone: string, filters?: ReportConditions];

/** Two queries: the range, and the range of the same length before it. */
export function buildPreviousRangeQueries(...[from, to, timezone, filters]: RangeArguments): ReportQuery[] {
  // Taken from the current range alone, so that both queries are split into the same buckets.
  const distribution = getReportDistribution("daily", from, to);
  return [{ from, to }, getPreviousRange({ from, to })].map((range) => ({
    distribution,
    timezone,
    filters: { ...filters, ...toRangeFilters(range, timezone) },
  }));
}

export const buildSalesPreviousRangeQueries = (...range: RangeArguments): ReportQuery[] =>
  buildPreviousRangeQueries(...range).map((query) => ({ ...query, currency: "USD", include_top_orders: false }));

/** The four query pairs behind the AI agent figures. */
export function buildAiResolutionQueries(...[from, to, timezone, filters]: RangeArguments) {
  // Later spreads win: the caller's `ai_agents` replaces the default, and `fixed` replaces the
  // caller's `automation` or whole `properties`, as the merge is shallow.
  const build = (fixed?: ReportConditions) =>
    buildPreviousRangeQueries(from, to, timezone, { ai_agents: { exists: true }, ...filters, ...fixed });
  const properties = { chats: { resolved: { exists: true } } };
  return {
    aiAgentTotalChatsQueries: build({ properties }),
    aiAgentAssistedTotalChatsQueries: build({ automation: { value: "assisted" }, properties }),
    chatRatingsQueries: build(),
    aiAgentResolutionQueries: build({ properties: { chats: { resolved: { values: [true] } } } }),
  };
}
