/*
 * Reports to analytics when a user selects a shopping opportunity, presses its call to action or
 * launches its campaign. The hook and the standalone function both build their launch payload with
 * `describeLaunch`, so a property added there reaches both.
 */
import { track } from "@/services/analytics/analytics.instance";
import type { CampaignUseCase } from "@/services/configuration/greetings/greetings.types";
import { opportunityUseCases, type ShoppingOpportunityId } from "../opportunities/shopping-opportunities";
import { useSignalCounts } from "../opportunities/use-signal-counts";

export type RecommendedCampaignLaunchType = "new_campaign" | "enabled_existing_campaign" | "republished";

export type LaunchLocation = "real_time" | "ai_agent_sales" | "smart_campaigns";

export interface CampaignLaunch {
  campaignLaunchType: RecommendedCampaignLaunchType;
  isAiPersonalized: boolean;
  /** None for a new campaign. */
  campaignIds?: number[];
  campaignUseCase?: CampaignUseCase;
}

/**
 * Optional properties are left out rather than sent empty: `campaignIds` of `[]` or undefined
 * gives no `campaign_ids` key, while `[7, 9]` is sent as it stands.
 */
const describeLaunch = (id: ShoppingOpportunityId, launch: CampaignLaunch, location: LaunchLocation) => ({
  campaign_launch_type: launch.campaignLaunchType,
  sub_segment_id: id,
  is_ai_personalized: launch.isAiPersonalized,
  launch_location: location,
  ...(launch.campaignIds?.length ? { campaign_ids: launch.campaignIds } : {}),
  ...(launch.campaignUseCase && { campaign_use_case: launch.campaignUseCase }),
});

/**
 * Without an `id` the call-to-action and launch trackers do nothing. `trackOpportunitySelected`
 * still reports, because it takes its id as an argument.
 */
export function useShoppingInsightsTracking(id?: ShoppingOpportunityId, location: LaunchLocation = "real_time") {
  const { getSignalCounts } = useSignalCounts();
  return {
    trackOpportunitySelected(selectedId: ShoppingOpportunityId, source: "pill" | "tile"): void {
      track().shoppingSubSegmentSelected({
        sub_segment_id: selectedId,
        selection_source: source,
        ...getSignalCounts(),
      });
    },
    trackRecommendedActionCtaClicked(ctaType: "preview_and_launch_campaign"): void {
      if (id) track().shoppingRecommendedActionCtaClicked({ opportunity_cta_type: ctaType, sub_segment_id: id });
    },
    trackRecommendedCampaignLaunched(launch: CampaignLaunch): void {
      if (id) track().shoppingRecommendedCampaignLaunched(describeLaunch(id, launch, location));
    },
  };
}

export function trackSmartReachCampaignLaunched({
  opportunityId,
  hasPotentialReach,
  ...launch
}: CampaignLaunch & { opportunityId: ShoppingOpportunityId; hasPotentialReach: boolean }): void {
  // Looked up here and placed after the spread of `launch`, so it overrides a use case that the
  // caller passed.
  const campaignUseCase = opportunityUseCases[opportunityId];
  track().shoppingRecommendedCampaignLaunched({
    ...describeLaunch(opportunityId, { ...launch, campaignUseCase }, "smart_campaigns"),
    has_potential_reach: hasPotentialReach,
  });
}
