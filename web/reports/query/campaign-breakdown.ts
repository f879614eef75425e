/*
 * Turns a campaign conversion result into table rows. The hook takes the first result, indexes the
 * account's campaigns by id and passes both to the builder, which fills in missing counts, adds up
 * the chosen interactions and sorts. A campaign that isn't in the index still gets a row, with a
 * name made from its id.
 */
import { keyBy, pick, sumBy } from "es-toolkit";
import { useMemo } from "react";
import { campaignTotalsById } from "@/campaigns/data/campaign-conversion";
import {
  CAMPAIGN_BUTTON_INTERACTION_TYPES,
  CAMPAIGN_INTERACTION_TYPES,
  type CampaignInteractionType,
} from "@/campaigns/data/campaign-interactions";
import { useGreetings } from "@/campaigns/data/use-campaigns";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { CampaignConversionCounts, CampaignConversionResult } from "@/services/reports/reports.types";
import { getShare } from "./ai-resolution-rate";

export interface CampaignBreakdownRow {
  id: number;
  campaignName: string;
  isAiCampaign: boolean;
  /** The types that the campaign's buttons offer. */
  interactionTypes: CampaignInteractionType[];
  /**
   * Holds every type whatever was chosen, unlike `interactions`, which adds up the chosen types.
   */
  interactionCounts: Record<CampaignInteractionType, number>;
  /** Interactions per impression. */
  conversionRate: number;
  impressions: number;
  interactions: number;
  totalSales: number;
  orderCount: number;
}

/**
 * Spread beneath the real totals, so that a type missing there counts as 0 instead of turning the
 * sums into NaN.
 */
const NO_COUNTS: CampaignConversionCounts = {
  displayed: 0,
  message: 0,
  phone: 0,
  url: 0,
  webview: 0,
  copy: 0,
  other_chats: 0,
};

/** For a deleted campaign, the types follow from what visitors did with it. */
function getInteractionTypes(greeting: Greeting | undefined, counts: CampaignConversionCounts) {
  const buttons = greeting?.rich_message?.elements?.flatMap(({ buttons = [] }) => buttons) ?? [];
  // An existing campaign lists the types of its buttons even if nobody used them. Each type
  // appears once, in the order of the constant, however many buttons share it.
  return CAMPAIGN_BUTTON_INTERACTION_TYPES.filter((type) =>
    greeting ? buttons.some((button) => button.type === type) : counts[type] > 0,
  );
}

/** One row per campaign of the result, the most displayed first. No chosen types means all of them. */
export function buildCampaignBreakdownRows(
  result: Pick<CampaignConversionResult, "records" | "total_by_campaign_id"> | undefined,
  chosenTypes: readonly CampaignInteractionType[],
  greetingsById: Record<string, Greeting>,
): CampaignBreakdownRow[] {
  if (!result?.total_by_campaign_id) return [];
  const types = chosenTypes.length > 0 ? chosenTypes : CAMPAIGN_INTERACTION_TYPES;
  const rows = Object.entries(result.total_by_campaign_id).map(([id, totals]) => {
    const isEmpty = Object.keys(totals ?? {}).length === 0;
    // Empty totals are worked out from the records instead. If those have nothing for this id
    // either, the zeros remain.
    const counts = { ...NO_COUNTS, ...(isEmpty ? campaignTotalsById({ records: result.records })[id] : totals) };
    const greeting = greetingsById[id];
    // With 200 impressions, 6 messages and 4 URL clicks, choosing both types gives 10 interactions
    // and a rate of 0.05. Choosing URLs alone gives 4 and 0.02.
    const interactions = sumBy(types, (type) => counts[type]);
    return {
      id: Number(id),
      campaignName: greeting?.name ?? `Campaign #${id}`,
      isAiCampaign: greeting?.properties?.is_ai_campaign === "1",
      interactionTypes: getInteractionTypes(greeting, counts),
      interactionCounts: pick(counts, CAMPAIGN_INTERACTION_TYPES),
      conversionRate: getShare(interactions, counts.displayed),
      impressions: counts.displayed,
      interactions,
      totalSales: counts.total_sales ?? 0,
      orderCount: counts.order_count ?? 0,
    };
  });
  // `rows` is a new array, so sorting in place leaves the result untouched. Equal impressions keep
  // their order.
  return rows.sort((a, b) => b.impressions - a.impressions);
}

/** The breakdown of the first result, named from the account's campaigns. */
export function useCampaignBreakdownRows(
  results: readonly CampaignConversionResult[] | undefined,
  chosenTypes: readonly CampaignInteractionType[],
) {
  const greetings = useGreetings();
  // The ids become strings to match the keys of the totals. While there are no greetings, each row
  // is treated like that of a deleted campaign.
  const greetingsById = useMemo(() => keyBy(greetings ?? [], ({ id }) => String(id)), [greetings]);
  const result = results?.[0];
  // Compares `chosenTypes` by identity, so a caller that passes a new array on each render has the
  // rows rebuilt each time.
  const rows = useMemo(
    () => buildCampaignBreakdownRows(result, chosenTypes, greetingsById),
    [result, chosenTypes, greetingsById],
  );
  return { rows, greetingsById };
}
