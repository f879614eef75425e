/*
 * Reports that the editor is being opened and from which element, then navigates to the campaign's
 * edit path. The event is sent first, while the user is still on the list.
 */
import { useNavigate } from "react-router";
import { track } from "@/services/analytics/analytics.instance";
import { type CampaignAnalyticsElement, campaignPayloads } from "../../campaign-analytics";
import { getCampaignEditPath } from "../../campaign-paths";
import type { Campaign } from "../../model/campaign.types";

export function useOpenEditor(element: CampaignAnalyticsElement) {
  const navigate = useNavigate();
  return (campaign: Campaign) => {
    track().campaignsEditorOpened(campaignPayloads.campaignsEditorOpened(campaign, element));
    void navigate(getCampaignEditPath(campaign.id));
  };
}
