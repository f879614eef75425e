/*
 * Offers the report on visits that turn into leads, with figures for each record, an optional
 * summary and the top campaigns.
 */
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery, ReportResult } from "./reports.types";

/** Conversions are percentages of the engaged visits. A missing figure is 0. */
interface LeadsRecord {
  /**
   * With 40 engaged visits and 10 added leads, `leads_conversion` is 25, not 0.25.
   */
  visits?: number;
  engaged_visits?: number;
  leads_added?: number;
  qualified_leads_added?: number;
  leads_conversion?: number;
  qualified_leads_conversion?: number;
}

/**
 * Adds the split between AI and human. The suffixes differ by figure: `engaged_visits_ai`, but
 * `leads_conversion_ai_agent` and `leads_added_by_ai_agent`.
 */
interface LeadsSummary extends LeadsRecord {
  engaged_visits_ai?: number;
  engaged_visits_human?: number;
  leads_added_by_ai_agent?: number;
  leads_added_by_human?: number;
  leads_conversion_ai_agent?: number;
  leads_conversion_human?: number;
  qualified_leads_added_by_ai_agent?: number;
  qualified_leads_added_by_human?: number;
}

export interface LeadsConversionResult extends ReportResult<LeadsRecord> {
  summary?: LeadsSummary;
  /** At most five, those with the most leads first. */
  top_campaigns?: { id: number; chats: number; leads: number; conversion: number }[];
}

export const leadsConversionQuery = createReportQuery(
  "leads-conversion",
  createReportCall<ReportQuery, LeadsConversionResult>("customers/leads_conversion"),
);
