/*
 * Route for writing a new campaign. The loader fetches what the form depends on, then the
 * component builds a starting campaign from the `templateId` and `groupId` search parameters and
 * hands it to the editor. Publishing tracks the result, settles a unique name and creates the
 * greeting, after which the campaign is revealed. Choosing another template happens in a modal on
 * top of the editor, which stays mounted meanwhile.
 */
import { useState } from "react";
import { useLocation, useSearchParams } from "react-router";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { useIsContinuousWidgetEnabled } from "@/services/configuration/properties/use-is-continuous-widget-enabled";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { useCampaignGroupAccess } from "../access/use-campaign-group-access";
import { campaignPayloads } from "../campaign-analytics";
import { getCampaignsListPath } from "../campaign-paths";
import { campaignsDataLoader } from "../campaigns-loaders";
import { useCampaigns } from "../data/use-campaigns";
import { usePublishGreeting } from "../data/use-publish-greeting";
import { useRevealCampaign } from "../list/filters/use-reveal-campaign";
import type { Campaign } from "../model/campaign.types";
import { uniqueTemplateCampaignName } from "../model/campaign-name";
import { toGreetingPayload } from "../model/greeting-serialization";
import { buildCampaignFromTemplate } from "../templates/build-campaign";
import { CreateCampaignModal } from "../templates/CreateCampaignModal";
import { getCampaignTemplates, getTemplateById } from "../templates/template-catalogue";
import { CampaignEditor } from "./CampaignEditor";
import { DiscardChangesContainer } from "./DiscardChangesContainer";

export const handle: RouteHandle = {
  pageTitle: { title: "New campaign | Customers", description: "Write a campaign and choose who sees it." },
};

/** The widget setting decides a starting value of the form, so the editor waits until it is read or has failed. */
export async function loader(): Promise<null> {
  // Without the permission nothing is requested, and the route still resolves.
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  // Both requests run side by side, so the wait is as long as the slower one.
  await Promise.all([campaignsDataLoader(), licensePropertiesQuery.prefetch({})]);
  return null;
}

export default function AddCampaignRoute() {
  const [parameters] = useSearchParams();
  const { pathname } = useLocation();
  const { canManageCampaignGroup, agentGroupIds } = useCampaignGroupAccess();
  const { isContinuousWidgetEnabled } = useIsContinuousWidgetEnabled();
  const { createGreeting } = usePublishGreeting();
  const revealCampaign = useRevealCampaign();
  const { data: campaigns } = useCampaigns();
  const [isChoosingTemplate, setIsChoosingTemplate] = useState(false);
  const templateId = parameters.get("templateId") ?? "";
  const wantedGroupId = parameters.get("groupId") ?? "0";
  // A group the user can't manage is replaced by the first of their own: with `groupId=7` refused
  // and `agentGroupIds` of ["3", "5"], the campaign goes to "3". A missing parameter asks for
  // group "0".
  const groupId = canManageCampaignGroup(wantedGroupId) ? wantedGroupId : agentGroupIds[0];
  // Reached when the wanted group is refused and the user has no group of their own. It has to
  // stay below the hooks, which must run in the same order on each render, and it narrows
  // `groupId` to a string for the code that follows.
  if (groupId === undefined) return <Redirect to={getCampaignsListPath()} />;

  // Undefined when no template is found. The campaign then gets the type "normal" and the editor
  // no template name.
  const template = getTemplateById(templateId);
  const initial = buildCampaignFromTemplate({
    type: template?.definition?.messageType ?? "normal",
    templateId: template?.id,
    translatedMessage: "New greeting default message",
    groupId,
    isContinuousWidgetEnabled,
  });
  const closeTemplates = () => setIsChoosingTemplate(false);

  // `initial` is the campaign the form started from, so the first event can tell what the user
  // changed.
  function publish(campaign: Campaign, onStored: () => void) {
    track().campaignsEditorElementChanged(
      campaignPayloads.campaignsEditorElementChanged(initial, campaign, pathname, templateId),
    );
    track().campaignCreated(campaignPayloads.campaignCreated(campaign, templateId));
    const templateNames = getCampaignTemplates().map(({ name }) => name);
    // The name is settled at publishing, against the campaigns and the template names known by
    // then.
    const name = uniqueTemplateCampaignName(campaign.name, campaigns, templateNames);
    // The editor's callback runs before the reveal, which takes the greeting handed to this
    // callback and not the form's campaign.
    const onMutationSuccess = (greeting: Greeting) => {
      onStored();
      revealCampaign(greeting);
    };
    // `name` comes after the spread so that the unique name replaces the one in the payload.
    return createGreeting({ ...toGreetingPayload(campaign, true), name }, { onMutationSuccess });
  }

  // The editor's key joins template and group, so a change of either mounts a new editor with a
  // new starting campaign instead of keeping the old form's state.
  return (
    <>
      <CampaignEditor
        key={`${templateId} ${groupId}`}
        initialGreeting={initial}
        isEditing={false}
        templateName={template?.name}
        handleOnSubmit={publish}
        onTemplateChange={() => setIsChoosingTemplate(true)}
      />
      {isChoosingTemplate && (
        <CreateCampaignModal groupId={groupId} onClose={closeTemplates} onNavigated={closeTemplates} />
      )}
      <DiscardChangesContainer />
    </>
  );
}
