/*
 * Turns the raw report summary into the figures that the cards share. Each combination of lead
 * type and source becomes a segment with its leads, its engaged visitors and a rate held as a
 * ratio. Formatting, bar heights and the choice of empty state all work on that shape, so
 * getLeadsConversionSummary has to run first. The labels and colors of types and sources are kept
 * here too, so that cards agree on them.
 */
import { formatPercentage } from "@/foundation/format/format-percentage";
import type { LeadsConversionResult } from "@/services/reports/leads-conversion.get";
import type { NoDataEmptyStateVariant } from "../../cards/empty/empty-state-variants";
import { getRoleColor, getSeriesColor } from "../../charts/chart-colors";
import { getShare } from "../../query/ai-resolution-rate";
import { buildRangeQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

/**
 * The keys become LeadType and so the keys of LeadsSummary; a type added here must also be filled
 * in by getLeadsConversionSummary.
 */
export const LEAD_TYPES = {
  leads: { label: "Leads", noun: "leads", color: getSeriesColor(0) },
  qualified: { label: "Qualified leads", noun: "qualified leads", color: getSeriesColor(1) },
};
export type LeadType = keyof typeof LEAD_TYPES;

/**
 * The const assertion keeps the ids literal so that they can index a SegmentSet. The order here is
 * also the order of the heights from getBarHeights.
 */
export const LEAD_SOURCES = [
  { id: "aiAgent", label: "AI Agent", color: getRoleColor("Automated") },
  { id: "human", label: "Human agent", color: getRoleColor("Manual") },
] as const;

export interface ConversionSegment {
  leads: number;
  engagedVisitors: number;
  /** A ratio. */
  conversionRate: number;
}

/**
 * The total is read from fields of its own, not added up from the two sources.
 */
export type SegmentSet = Record<"total" | "aiAgent" | "human", ConversionSegment>;
export type LeadsSummary = Record<LeadType, SegmentSet> & { visits: number };

export const buildLeadsConversionQueries = (state: QueryFiltersState, timezone: string) =>
  buildRangeQueries(state, timezone, { includeTargets: true });

/**
 * A delivered percentage is scaled to a ratio, so 12.5 becomes 0.125. Comparing with undefined
 * keeps a delivered 0, and only a missing percentage is worked out from the counts.
 */
function toSegment(leads = 0, engagedVisitors = 0, percent?: number): ConversionSegment {
  return {
    leads,
    engagedVisitors,
    conversionRate: percent === undefined ? getShare(leads, engagedVisitors) : percent / 100,
  };
}

export function getLeadsConversionSummary(summary: LeadsConversionResult["summary"] = {}): LeadsSummary {
  // Leads and qualified leads share these visitor counts as their denominators.
  const { engaged_visits: all, engaged_visits_ai: ai, engaged_visits_human: human } = summary;
  // The qualified segments of the two sources pass no percentage, so their rates are computed from
  // the counts.
  return {
    visits: summary.visits ?? 0,
    leads: {
      total: toSegment(summary.leads_added, all, summary.leads_conversion),
      aiAgent: toSegment(summary.leads_added_by_ai_agent, ai, summary.leads_conversion_ai_agent),
      human: toSegment(summary.leads_added_by_human, human, summary.leads_conversion_human),
    },
    qualified: {
      total: toSegment(summary.qualified_leads_added, all, summary.qualified_leads_conversion),
      aiAgent: toSegment(summary.qualified_leads_added_by_ai_agent, ai),
      human: toSegment(summary.qualified_leads_added_by_human, human),
    },
  };
}

/**
 * Without engaged visitors the rate has no meaning and reads "N/A", whereas 0 leads from 5
 * visitors is a real rate of zero.
 */
export const formatSegmentRate = ({ conversionRate, engagedVisitors }: ConversionSegment): string =>
  formatPercentage(engagedVisitors > 0 ? conversionRate : undefined, "N/A", { decimals: 2 });

/** The height of each source's bar, as a percentage of the highest. */
export function getBarHeights(segments: SegmentSet): number[] {
  const rates = LEAD_SOURCES.map(({ id }) => segments[id].conversionRate);
  // Rates of 0.2 and 0.05 give heights of 100 and 25, so the bars compare the sources with each
  // other and don't show the rates themselves.
  return rates.map((rate) => getShare(rate, Math.max(...rates)) * 100);
}

/** Names the first step on the way to a lead that nobody took. */
export function getEmptyVariant({ visits, leads: { total } }: LeadsSummary): NoDataEmptyStateVariant | undefined {
  // The checks run from the last step back to the first. With 40 visits, no engaged visitors and
  // no leads, the first two fail and the variant is the one for no engaged visitors.
  if (total.leads > 0) return undefined;
  if (total.engagedVisitors > 0) return "leadsConversionNoLeads";
  return visits > 0 ? "leadsConversionNoEngagedVisitors" : "leadsConversionNoVisits";
}
