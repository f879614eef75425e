/*
 * Drives the modal that launches a recommended campaign, enables a stopped one or republishes a
 * running one. For `publish` the campaign comes from the given template and the team from the
 * picker; the other variants take both from the stored greetings. The AI choice for that team then
 * feeds the preview, the dirty flag and the write. Writes go through `useSmartReachActions`, and
 * their outcome decides whether a launch is reported and when the modal closes.
 */
import { useState } from "react";
import { campaignGroupOptions } from "../access/campaign-group-options";
import { useCampaignGroupAccess, useManageableGroupIds } from "../access/use-campaign-group-access";
import { useGreetings } from "../data/use-campaigns";
import { toCampaign } from "../model/greeting-serialization";
import { opportunityUseCases, type ShoppingOpportunityId } from "../opportunities/shopping-opportunities";
import { buildTemplatePreviewCampaign } from "../templates/build-campaign";
import type { CampaignTemplate } from "../templates/campaign-template.types";
import { getOpportunityTemplate } from "./opportunity-campaign-map";
import type { RecommendedCampaignModalVariant } from "./recommended-action-strings";
import { DEFAULT_GROUP_ID, isMadeForAi } from "./recommended-greetings";
import type { CampaignLaunch } from "./shopping-insights-tracking";
import { useAiPersonalization } from "./use-ai-personalization";
import { useSmartReachActions } from "./use-smart-reach";

export interface RecommendedCampaignModalOptions {
  variant: RecommendedCampaignModalVariant;
  shoppingOpportunityId: ShoppingOpportunityId;
  /** Only for `publish`. */
  campaignTemplate?: CampaignTemplate;
  /** Only for `enable` and `inspect`. */
  existingGreetingIds?: number[];
  onClose: () => void;
  onCampaignLaunched?: (launch: CampaignLaunch) => void;
}

/** The team that a new campaign starts with. A user in no team has none. */
export function useDefaultCampaignGroupId(): string | undefined {
  const { canManageAllGroups, agentGroupIds } = useCampaignGroupAccess();
  return canManageAllGroups ? DEFAULT_GROUP_ID : agentGroupIds[0];
}

/**
 * The first of `existingGreetingIds` fixes the team, and only listed greetings of that team match.
 * With ids 4, 5 and 6, where 4 and 6 belong to group 2 and 5 to group 3, the matches are 4 and 6.
 * If 4 isn't loaded, there is no stored campaign to preview, even when 6 is.
 */
function useRecommendedCampaignModalData(options: RecommendedCampaignModalOptions, isPublishVariant: boolean) {
  const { campaignTemplate, existingGreetingIds = [] } = options;
  const greetings = useGreetings() ?? [];
  const first = isPublishVariant ? undefined : greetings.find(({ id }) => id === existingGreetingIds[0]);
  const campaignFromTemplate = campaignTemplate && buildTemplatePreviewCampaign(campaignTemplate, DEFAULT_GROUP_ID);
  return {
    campaignForPreview: isPublishVariant ? campaignFromTemplate : first && toCampaign(first),
    /** Other teams' greetings are left alone. */
    matchingApiGreetings: greetings.filter(
      ({ id, group }) => group === first?.group && existingGreetingIds.includes(id),
    ),
    enableSelectedGroups: campaignGroupOptions(first ? [String(first.group)] : []),
    groupPickerOptions: campaignGroupOptions(useManageableGroupIds()),
  };
}

export function useRecommendedCampaignActionModal(options: RecommendedCampaignModalOptions) {
  const { variant, shoppingOpportunityId: opportunityId, campaignTemplate, onClose, onCampaignLaunched } = options;
  const isPublishVariant = variant === "publish";
  const data = useRecommendedCampaignModalData(options, isPublishVariant);
  const { campaignForPreview: stored, matchingApiGreetings: greetings } = data;
  const actions = useSmartReachActions();
  const { canManageCampaignGroup } = useCampaignGroupAccess();

  const [pickedGroupId, handleGroupChange] = useState(useDefaultCampaignGroupId());
  const selectedGroups = isPublishVariant
    ? campaignGroupOptions(pickedGroupId === undefined ? [] : [pickedGroupId])
    : data.enableSelectedGroups;
  // The fallback gives the agent check and the preview a team id when no group is selected.
  // `canManageGroup` is still false then.
  const selectedGroupId = selectedGroups[0]?.key ?? DEFAULT_GROUP_ID;

  const [wasAiCampaign, setWasAiCampaign] = useState(stored?.isAiCampaign);
  // The greetings may arrive after the first render, so the stored value is captured once it is
  // there. Later changes don't touch it, which keeps `isDirty` a comparison with the value the
  // modal started from.
  if (stored && wasAiCampaign === undefined) setWasAiCampaign(stored.isAiCampaign);
  const ai = useAiPersonalization(
    selectedGroupId,
    variant === "inspect" ? (wasAiCampaign ?? false) : isMadeForAi(greetings),
  );
  const { isAiCampaign } = ai;
  const template = getOpportunityTemplate(opportunityId);

  // Only a stored AI campaign that is now switched to no AI gets the template's message in its
  // preview. In the other cases the stored campaign shows unchanged.
  function getPreview() {
    if (!stored?.isAiCampaign || isAiCampaign || !template) return stored;
    const { message, richGreetingData } = buildTemplatePreviewCampaign(template, selectedGroupId);
    return { ...stored, message, richGreetingData };
  }

  const report = (campaignLaunchType: CampaignLaunch["campaignLaunchType"]) =>
    onCampaignLaunched?.({
      campaignLaunchType,
      isAiPersonalized: isAiCampaign,
      campaignUseCase: opportunityUseCases[opportunityId],
      campaignIds: greetings.map(({ id }) => id),
    });

  // A failed create closes the modal through `onError`. `onRecovered` may still report the launch
  // afterwards, so it must not rely on the modal being open.
  function publish(): void {
    if (!campaignTemplate || pickedGroupId === undefined) return;
    actions.publish({
      template: campaignTemplate,
      groupId: pickedGroupId,
      opportunityId,
      isAiCampaign,
      onSuccess() {
        report("new_campaign");
        onClose();
      },
      onError: onClose,
      onRecovered: () => report("new_campaign"),
    });
  }

  // Closes the modal even when some updates failed, but reports a launch only when all of them
  // succeeded.
  async function enable(): Promise<void> {
    if (greetings.length === 0) return;
    const { allSucceeded } = await actions.reactivate({ greetings, template, isAiCampaign });
    if (allSucceeded) report("enabled_existing_campaign");
    onClose();
  }

  // Unlike `enable`, a failure leaves the modal open with the user's choice in place, and nothing
  // is reported.
  async function handleRepublish(): Promise<void> {
    if (!(await actions.republish({ greetings, template, isAiCampaign }))) return;
    report("republished");
    onClose();
  }

  return {
    ai,
    isPublishVariant,
    groupPickerOptions: data.groupPickerOptions,
    campaignForPreview: getPreview(),
    selectedGroups,
    canManageGroup: selectedGroups.length > 0 && canManageCampaignGroup(selectedGroupId),
    isPending: actions.isPublishPending || actions.isUpdatePending,
    isDirty: variant === "inspect" && isAiCampaign !== (wasAiCampaign ?? false),
    handlePrimary: isPublishVariant ? publish : enable,
    handleRepublish,
    handleGroupChange,
  };
}
