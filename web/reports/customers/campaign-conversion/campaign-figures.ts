/*
 * Turns the state of the filters into requests for campaign conversion, and the results into
 * figures to show. On the way out, the chosen interaction types are checked against the known
 * ones; on the way back, they decide which counts add up to interactions. Throughout, an empty
 * list of types means all of them.
 */
import { mapValues, sumBy } from "es-toolkit";
import { campaignTotalsById } from "@/campaigns/data/campaign-conversion";
import { CAMPAIGN_INTERACTION_TYPES, type CampaignInteractionType } from "@/campaigns/data/campaign-interactions";
import type {
  CampaignConversionCounts,
  CampaignConversionResult,
  ReportApiFilters,
  ReportConditions,
  ReportQuery,
  ReportResult,
} from "@/services/reports/reports.types";
import { getCompareRange } from "../../filters/date-ranges";
import type { ReportFiltersState } from "../../filters/report-filters.types";
import { getShare } from "../../query/ai-resolution-rate";
import { toTotalChatsApiFilters } from "../../query/chat-report-queries";
import { getReportDistribution, toRangeFilters } from "../../query/report-range";
import { hasReportStats } from "../../targets/use-report-stats";

type Types = readonly CampaignInteractionType[];

/** The known types that the filter holds. None means all. */
export const getChosenTypes = (chosen: readonly string[] = []): CampaignInteractionType[] =>
  CAMPAIGN_INTERACTION_TYPES.filter((type) => chosen.includes(type));

/** The selection after a click on a type in the menu. None means all. */
export function toggleInteractionType(chosen: Types, type: CampaignInteractionType): CampaignInteractionType[] {
  // A full list shows as "All" in the menu, with no type ticked, so a click picks that type alone
  // instead of removing it.
  const isAll = chosen.length === CAMPAIGN_INTERACTION_TYPES.length;
  if (isAll) return [type];
  // Keeps a type if exactly one of the two holds: it was chosen, or it was clicked. With message
  // and url chosen, a click on url leaves message, and a click on phone adds phone. The result
  // follows the order of the known types, not of the clicks.
  const next = CAMPAIGN_INTERACTION_TYPES.filter((one) => chosen.includes(one) !== (one === type));
  // A complete selection is stored as the empty list, so that "all" has one form.
  return next.length === CAMPAIGN_INTERACTION_TYPES.length ? [] : next;
}

export function buildCampaignConversionFilters(
  { from, to, team, country, greeting, interactionType }: ReportFiltersState,
  timezone: string,
  extraFields?: ReportConditions,
): ReportApiFilters {
  // The campaign and the types aren't passed to the shared builder; they are added to its result
  // below.
  const filters = toTotalChatsApiFilters({ from, to, team, country }, timezone, extraFields);
  const { mode, ids = [] } = greeting?.value ?? {};
  // A mode without ids filters nothing. Any mode but "exclude" includes.
  if (ids.length > 0) filters.greetings = mode === "exclude" ? { exclude_values: ids } : { values: ids };
  const types = getChosenTypes(interactionType?.value);
  if (types.length > 0) filters.interactions = { values: types };
  return filters;
}

/** The current range, then the comparison range if there is one. */
export function buildCampaignConversionQueries(
  state: ReportFiltersState,
  timezone: string,
  currency: string,
): ReportQuery[] {
  const distribution = getReportDistribution(state.distribution, state.from.value, state.to.value);
  const query = { distribution, timezone, currency, filters: buildCampaignConversionFilters(state, timezone) };
  // The comparison repeats the query with only the range replaced, so its distribution stays that
  // of the current range. Targets and statistics are asked for the current range alone.
  const compared = getCompareRange(state);
  return [
    { ...query, include_targets: true, ...(hasReportStats(distribution) && { include_stats: true }) },
    ...(compared ? [{ ...query, filters: { ...query.filters, ...toRangeFilters(compared, timezone) } }] : []),
  ];
}

export interface CampaignFigures {
  impressions: number;
  interactions: number;
  /** Interactions per impression. */
  conversionRate: number;
  totalSales: number;
}

/**
 * The chosen types narrow the interactions and so the rate, but not the impressions or the sales.
 * A count that a campaign lacks adds 0, and a date without campaigns gets a rate of 0.
 */
function aggregate(countsById: Record<string, Partial<CampaignConversionCounts>>, chosen: Types): CampaignFigures {
  const add = (field: keyof CampaignConversionCounts) => sumBy(Object.values(countsById), (one) => one[field] ?? 0);
  const impressions = add("displayed");
  const interactions = sumBy(chosen.length > 0 ? chosen : CAMPAIGN_INTERACTION_TYPES, add);
  return {
    impressions,
    interactions,
    conversionRate: getShare(interactions, impressions),
    totalSales: add("total_sales"),
  };
}

/**
 * The summary's rate comes from the summed counts, not from the rates of the dates: 1 of 10 and
 * then 1 of 1 gives 2 of 11, not the average of 10% and 100%.
 */
export type CampaignSeries = ReportResult<CampaignFigures> & { summary: CampaignFigures };

/** A result with its campaigns added up, for each date and for the whole range. */
export const campaignConversionByDate = (result: CampaignConversionResult, chosen: Types): CampaignSeries => ({
  ...result,
  records: mapValues(result.records, (countsById) => aggregate(countsById, chosen)),
  summary: aggregate(campaignTotalsById(result), chosen),
});
