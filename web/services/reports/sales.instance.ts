/*
 * Creates the sales calls that the report queries share; total and AI agent sales also accept
 * `group_by`, while sales conversion takes a plain report query.
 */
import { createReportCall } from "./create-report-call";
import type { ReportQuery, SalesConversionResult, SalesQuery, SalesResult } from "./reports.types";

export const getTotalSales = createReportCall<SalesQuery, SalesResult>("sales/total_sales");

export const getAiAgentSales = createReportCall<SalesQuery, SalesResult>("sales/ai_agent_sales");

export const getSalesConversion = createReportCall<ReportQuery, SalesConversionResult>("sales/sales_conversion");
