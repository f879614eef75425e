import type { TargetMetric } from "@/services/reports/report-metrics";
import type { ReportTarget } from "@/services/reports/reports.types";
import type { AreaState } from "../../core/workspace";

interface ReportsData {
  /** Counts and sums are per day, times are seconds, conversions are percentages. */
  reportTargets: Record<TargetMetric, ReportTarget>;
}

declare module "../../core/workspace" {
  interface Workspace extends ReportsData {}
}

const atLeast = (value: number): ReportTarget => ({ value, operator: "gte" });
const atMost = (value: number): ReportTarget => ({ value, operator: "lte" });

export const state: AreaState<ReportsData> = {
  createSample: () => ({
    reportTargets: {
      total_cases: atLeast(25),
      total_chats: atLeast(20),
      total_tickets: atLeast(6),
      missed_chats: atMost(1),
      chat_availability: atLeast(9),
      avg_response_time: atMost(40),
      first_response_time: atMost(35),
      tickets_first_response_time: atMost(7200),
      new_tickets: atLeast(6),
      campaigns_conversion: atLeast(10),
      leads_conversion: atLeast(55),
      sales_total_value: atLeast(350),
      sales_total_value_usd: atLeast(350),
      sales_total_orders: atLeast(4),
      sales_avg_time_to_order: atMost(900),
      ai_sales_total_value: atLeast(120),
      ai_sales_total_value_usd: atLeast(120),
      ai_sales_total_orders: atLeast(2),
      ai_sales_avg_time_to_order: atMost(900),
    },
  }),
};
