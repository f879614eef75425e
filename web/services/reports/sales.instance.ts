import { singleton } from "@/foundation/config/singleton";
import { createReportClient } from "./create-report-client";
import type { ReportQuery, SalesConversionResult, SalesResult } from "./reports.types";

/** The orders that have followed conversations. */
export const salesClient = singleton(() => ({
  getAiAgentSales: createReportClient<ReportQuery, SalesResult>("sales/ai_agent_sales").get,
  getTotalSales: createReportClient<ReportQuery, SalesResult>("sales/total_sales").get,
  getSalesConversion: createReportClient<ReportQuery, SalesConversionResult>("sales/sales_conversion").get,
}));
