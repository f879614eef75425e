import { useState } from "react";
import { toRangeFilters } from "@/reports/query/report-range";
import { aiAgentSalesQuery } from "@/services/reports/ai-agent-sales.get";
import type { SalesQuery, SalesResult } from "@/services/reports/reports.types";

export type AiAgentSalesResult =
  | { status: "pending" | "error" | "no-orders" }
  | { status: "has-orders"; summary: SalesResult["summary"]; currency: string };

/** A year, so that an agent's first orders stay in view. */
function buildQuery(botId: string): SalesQuery {
  const to = Temporal.Now.plainDateISO();
  const timezone = Temporal.Now.timeZoneId();
  const range = toRangeFilters({ from: to.subtract({ years: 1 }).add({ days: 1 }), to }, timezone);
  return { distribution: "month", timezone, filters: { ...range, ai_agents: { values: [botId] } } };
}

/** What an AI agent has sold in the last twelve months. */
export function useAiAgentSalesResult(botId: string): AiAgentSalesResult {
  const [query] = useState(() => buildQuery(botId));
  const { data, isError } = aiAgentSalesQuery.useQuery([query], null);
  const [response] = data?.responses ?? [];
  if (!response) return { status: isError ? "error" : "pending" };
  const { summary, currencies } = response;
  return summary?.count
    ? { status: "has-orders", summary, currency: currencies.primary_currency }
    : { status: "no-orders" };
}
