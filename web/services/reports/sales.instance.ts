import { createReportCall } from "./create-report-call";
import type { ReportQuery, SalesConversionResult, SalesResult } from "./reports.types";

export const getTotalSales = createReportCall<ReportQuery, SalesResult>("sales/total_sales");

export const getAiAgentSales = createReportCall<ReportQuery, SalesResult>("sales/ai_agent_sales");

export const getSalesConversion = createReportCall<ReportQuery, SalesConversionResult>("sales/sales_conversion");
