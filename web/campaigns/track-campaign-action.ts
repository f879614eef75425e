/*
 * Reports an action on a campaign to analytics, together with the page it happened on. The path is
 * read at the moment of the call, so track before navigating away.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import { type CampaignAnalyticsElement, campaignPayloads } from "./campaign-analytics";
import type { Campaign } from "./model/campaign.types";

export function trackCampaignAction(action: CampaignAnalyticsElement, campaign: Campaign): void {
  track().campaignsActionCompleted(campaignPayloads.campaignsActionCompleted(action, campaign, getCurrentPath()));
}
