/*
 * Finds the report that belongs to a metric and builds the link to it. A metric without an entry
 * in `REPORTS` gives undefined, which callers show as a value without a link.
 */
import { writeFilterParams } from "../../filters/filter-params";
import type { ReportFiltersPatch } from "../../filters/report-filters.types";
import { buildReportLink, type ReportLinkContext } from "../../links/report-link";
import { getReportPath, ReportName, type RoutedReportName } from "../../report-names";
import type { MetricKey } from "./performance-figures";

/**
 * An entry here is enough for a link on a tile, but the table also requires the metric in its own
 * `LINKED` list.
 */
const REPORTS: Partial<Record<MetricKey, RoutedReportName>> = {
  allChats: ReportName.TotalChats,
  chatSatisfaction: ReportName.ChatSatisfaction,
  firstResponseTime: ReportName.ChatResponseTimes,
  avgResponseTime: ReportName.ChatResponseTimes,
};

/** The report that shows a metric over time, for the same range, team and teammates. */
export function getMetricLink(key: MetricKey, context: ReportLinkContext, who: ReportFiltersPatch): string | undefined {
  const report = REPORTS[key];
  return (
    report && buildReportLink(`${getReportPath(report)}?${writeFilterParams(new URLSearchParams(), who)}`, context)
  );
}
