/*
 * Asks the sales report for one bot's last year and reduces the answer to a status that a view can
 * switch on. Only "has-orders" carries figures, together with a report link built from the same
 * dates and timezone as the query.
 */
import type { DateRange } from "@/foundation/format/date-range";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { buildReportLink } from "@/reports/links/report-link";
import { toRangeFilters } from "@/reports/query/report-range";
import { aiAgentSalesQuery } from "@/services/reports/ai-agent-sales.get";
import type { SalesQuery, SalesResult } from "@/services/reports/reports.types";

export type AiAgentSalesResult =
  | { status: "pending" | "error" | "no-orders" }
  | { status: "has-orders"; summary: SalesResult["summary"]; currency: string; reportLink: string };

const buildQuery = (botId: string, dateRange: DateRange, timezone: string): SalesQuery => ({
  distribution: "month",
  timezone,
  filters: { ...toRangeFilters(dateRange, timezone), ai_agents: { values: [botId] } },
});

/** What an AI agent has sold in the last twelve months. */
export function useAiAgentSalesResult(botId: string): AiAgentSalesResult {
  // The day added to the start below keeps the range from beginning on the same calendar day it
  // ends on.
  const { date: to, timezone } = useCurrentDate();
  // A year, so that an agent's first orders stay in view.
  const dateRange = { from: to.subtract({ years: 1 }).add({ days: 1 }), to };
  const { data, isError } = aiAgentSalesQuery.useQuery([buildQuery(botId, dateRange, timezone)], null);
  const [response] = data?.responses ?? [];
  // The error counts only while there is no response, so figures already at hand stay on screen if
  // a later request fails.
  if (!response) return { status: isError ? "error" : "pending" };
  const { summary, currencies } = response;
  // A missing summary and a count of 0 both mean "no-orders".
  return summary?.count
    ? {
        status: "has-orders",
        summary,
        currency: currencies.primary_currency,
        reportLink: buildReportLink("/reports/ecommerce/ai-agent-sales", { dateRange, timezone }),
      }
    : { status: "no-orders" };
}
