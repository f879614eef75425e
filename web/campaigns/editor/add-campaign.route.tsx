import { Navigate, useLocation, useSearchParams } from "react-router";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { useCampaignGroupAccess } from "../access/use-campaign-group-access";
import { campaignPayloads } from "../campaign-analytics";
import { getCampaignsListPath } from "../campaign-paths";
import { campaignsDataLoader } from "../campaigns-loaders";
import { useIsContinuousWidgetEnabled } from "../data/use-is-continuous-widget-enabled";
import { usePublishGreeting } from "../data/use-publish-greeting";
import type { Campaign } from "../model/campaign.types";
import { toGreetingPayload } from "../model/greeting-serialization";
import { buildBlankCampaign } from "./blank-campaign";
import { CampaignEditor } from "./CampaignEditor";
import { DiscardChangesContainer } from "./DiscardChangesContainer";

export const handle: RouteHandle = {
  pageTitle: { title: "New campaign | Customers", description: "Write a campaign and choose who sees it." },
};

/** The widget setting decides a starting value of the form, so the editor waits until it is read or has failed. */
export async function clientLoader(): Promise<null> {
  await Promise.all([campaignsDataLoader(), licensePropertiesQuery.prefetch({})]);
  return null;
}

export default function AddCampaignRoute() {
  const [parameters] = useSearchParams();
  const { pathname } = useLocation();
  const { canManageCampaignGroup, agentGroupIds } = useCampaignGroupAccess();
  const { isContinuousWidgetEnabled } = useIsContinuousWidgetEnabled();
  const { createGreeting } = usePublishGreeting();
  const templateId = parameters.get("templateId") ?? "";
  const wantedGroupId = parameters.get("groupId") ?? "0";
  const groupId = canManageCampaignGroup(wantedGroupId) ? wantedGroupId : agentGroupIds[0];
  if (groupId === undefined) return <Navigate to={getCampaignsListPath()} replace />;

  const initial = buildBlankCampaign(groupId, isContinuousWidgetEnabled);

  function publish(campaign: Campaign) {
    track().campaignsEditorElementChanged(
      campaignPayloads.campaignsEditorElementChanged(initial, campaign, pathname, templateId),
    );
    track().campaignCreated(campaignPayloads.campaignCreated(campaign, templateId));
    return createGreeting(toGreetingPayload(campaign, true));
  }

  return (
    <>
      <CampaignEditor
        key={`${templateId} ${groupId}`}
        initialGreeting={initial}
        isEditing={false}
        handleOnSubmit={publish}
      />
      <DiscardChangesContainer />
    </>
  );
}
