/*
 * Picks one campaign to suggest. It loads daily counts per use case, adds them up for each
 * opportunity whose campaign has a template and no existing greetings, and returns the one with
 * the highest total. The result is undefined while there is no data or when no total is above
 * zero.
 */
import { sum } from "es-toolkit";
import { useMemo } from "react";
import { campaignConversionQueries } from "@/campaigns/data/campaign-conversion";
import {
  campaignOpportunityIds,
  opportunityUseCases,
  type ShoppingOpportunityId,
} from "@/campaigns/opportunities/shopping-opportunities";
import { useOpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import type { CampaignTemplate } from "@/campaigns/templates/campaign-template.types";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { smartReachQuery } from "@/services/reports/smart-reach.get";

const STALE_TIME = 10 * 60_000;

export interface CampaignSuggestion {
  opportunityId: ShoppingOpportunityId;
  template: CampaignTemplate;
  greetingName: string;
  triggersCount: number;
}

/** The recommended campaign that the most visitors would have seen in the last 30 days, of those never launched. */
export function useCampaignSuggestion(): CampaignSuggestion | undefined {
  const { date, timezone } = useCurrentDate();
  // Both ends count, so 29 days back plus today makes 30. The memo keeps the same queries between
  // renders until the date or the timezone changes.
  const queries = useMemo(
    () => campaignConversionQueries({ from: date.subtract({ days: 29 }), to: date, timezone }),
    [date, timezone],
  );
  const { data } = smartReachQuery.useQuery(queries, { staleTime: STALE_TIME });
  const campaigns = useOpportunityCampaignMap();
  const days = Object.values(data?.[0]?.records ?? {});
  const suggestions = campaignOpportunityIds.flatMap((opportunityId) => {
    const { template, existingGreetingIds } = campaigns.get(opportunityId) ?? {};
    if (!template || existingGreetingIds) return [];
    // A day without an entry for the use case adds 0: counts of 4, none and 3 make 7.
    const triggersCount = sum(days.map((day) => day[opportunityUseCases[opportunityId]] ?? 0));
    return triggersCount > 0 ? [{ opportunityId, template, greetingName: template.name, triggersCount }] : [];
  });
  // flatMap has made a new array, so sorting in place changes nothing shared. Equal totals keep
  // the order of campaignOpportunityIds, and an empty list gives undefined.
  return suggestions.sort((a, b) => b.triggersCount - a.triggersCount)[0];
}
