import { useDay } from "@/foundation/react/use-now";
import { buildReportLink } from "@/reports/links/report-link";
import { toRangeFilters } from "@/reports/query/report-range";
import { aiAgentSalesQuery } from "@/services/reports/ai-agent-sales.get";
import type { SalesQuery, SalesResult } from "@/services/reports/reports.types";

export type AiAgentSalesResult =
  | { status: "pending" | "error" | "no-orders" }
  | { status: "has-orders"; summary: SalesResult["summary"]; currency: string; reportLink: string };

/** A year, so that an agent's first orders stay in view. */
function getPeriod() {
  const to = Temporal.Now.plainDateISO();
  return { dateRange: { from: to.subtract({ years: 1 }).add({ days: 1 }), to }, timezone: Temporal.Now.timeZoneId() };
}

const buildQuery = (botId: string, { dateRange, timezone }: ReturnType<typeof getPeriod>): SalesQuery => ({
  distribution: "month",
  timezone,
  filters: { ...toRangeFilters(dateRange, timezone), ai_agents: { values: [botId] } },
});

/** What an AI agent has sold in the last twelve months. */
export function useAiAgentSalesResult(botId: string): AiAgentSalesResult {
  useDay();
  const period = getPeriod();
  const { data, isError } = aiAgentSalesQuery.useQuery([buildQuery(botId, period)], null);
  const [response] = data?.responses ?? [];
  if (!response) return { status: isError ? "error" : "pending" };
  const { summary, currencies } = response;
  return summary?.count
    ? {
        status: "has-orders",
        summary,
        currency: currencies.primary_currency,
        reportLink: buildReportLink("/reports/ecommerce/ai-agent-sales", period),
      }
    : { status: "no-orders" };
}
