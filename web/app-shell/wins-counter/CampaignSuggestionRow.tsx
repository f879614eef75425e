/*
 * Presents a suggested campaign with its estimated reach, a group picker and a publish button. The
 * hook holds the chosen group and derives from it whether the campaign uses AI and whether it can
 * be published; the component adds the texts and the click tracking. Publishing passes the
 * suggestion's template and the group on, and the caller's onCreated runs when it succeeds or
 * recovers.
 */
import { useState } from "react";
import { campaignGroupOptions } from "@/campaigns/access/campaign-group-options";
import { useManageableGroupIds } from "@/campaigns/access/use-campaign-group-access";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { CampaignsGroupPicker } from "@/campaigns/list/filters/CampaignsGroupPicker";
import { useAiPersonalization } from "@/campaigns/recommended/use-ai-personalization";
import { useDefaultCampaignGroupId } from "@/campaigns/recommended/use-recommended-campaign-action-modal";
import { useSmartReachActions } from "@/campaigns/recommended/use-smart-reach";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { formatToCompact, plural } from "@/foundation/format/numbers";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./CounterDetails.module.css";
import type { CampaignSuggestion } from "./use-campaign-suggestion";

const TOP = { placement: "top" as const };

interface CampaignSuggestionRowProps {
  suggestion: CampaignSuggestion;
  onCreated: () => void;
}

/**
 * Keeps the state and rules of publishing apart from the markup. It must be given the same props
 * as the row, since it takes the suggestion and the callback from them.
 */
function useRecommendedCampaignCreation({ suggestion, onCreated }: CampaignSuggestionRowProps) {
  const groupIds = useManageableGroupIds();
  const defaultGroupId = useDefaultCampaignGroupId();
  const [pickedGroupId, selectGroup] = useState<string>();
  // A group picked by the user wins over the default. With neither, the value is undefined and
  // publishing is blocked.
  const selectedGroupId = pickedGroupId ?? defaultGroupId;
  // Depends on the selected group, so picking another one can change isAiCampaign and start a new
  // load.
  const { isAiCampaign, isAiAgentLoading } = useAiPersonalization(selectedGroupId ?? "");
  const { publish, isPublishPending } = useSmartReachActions();
  const canManageCampaigns = useCanManageCampaigns();

  function createCampaign(): void {
    // The button is disabled in this case as well; the check also narrows the type for the groupId
    // below.
    if (selectedGroupId === undefined) return;
    const { opportunityId, template } = suggestion;
    // Both outcomes end in the same callback, so a recovered publish closes the suggestion just as
    // a plain success does.
    publish({
      opportunityId,
      template,
      groupId: selectedGroupId,
      isAiCampaign,
      onSuccess: onCreated,
      onRecovered: onCreated,
    });
  }
  // canCreate also waits for the AI agent to load, because isAiCampaign is sent along with the
  // request and isn't settled before that.
  return {
    groupOptions: campaignGroupOptions(groupIds),
    selectedGroupId,
    selectGroup,
    createCampaign,
    isPending: isPublishPending,
    canCreate: canManageCampaigns && selectedGroupId !== undefined && !isAiAgentLoading,
  };
}

/** Offers a campaign that visitors would have seen, to publish on the spot. */
export function CampaignSuggestionRow(props: CampaignSuggestionRowProps) {
  const { greetingName, triggersCount } = props.suggestion;
  const creation = useRecommendedCampaignCreation(props);
  const { selectedGroupId, isPending } = creation;
  // Only the number is shortened. The noun is chosen from the raw triggersCount, so 1 gives
  // "display" and 2 gives "displays".
  const count = formatToCompact(triggersCount, { showTwoDecimals: true });
  const displays = `${count} ${plural(triggersCount, "display", "displays")}`;

  // The click is tracked before the request starts, so the event counts attempts and not published
  // campaigns.
  function publish(): void {
    track().winsCounterCtaClicked({ wins_counter_metric: "campaigns", wins_counter_cta: "publish_campaign" });
    creation.createCampaign();
  }

  // The sentence is written twice, as plain text for the tooltip and with bold parts for the row,
  // and both have to change together. The picker ignores an empty selection, which keeps the
  // previous group, and it is locked while a publish is pending so that the group on show stays
  // the one being sent.
  return (
    <div className={styles.suggestion}>
      <div className={styles.suggestion__reach}>
        <OverflowTooltipText text={`Get ${displays} with the ${greetingName} campaign.`} lineClamp={3} tooltip={TOP}>
          <Text>
            Get <b>{displays}</b> with the <b>{greetingName}</b> campaign.
          </Text>
        </OverflowTooltipText>
        <InfoNote text="How this is estimated">
          Estimated from how many visitors matched this campaign's use case during the last 30 days.
        </InfoNote>
      </div>
      <div className={styles.suggestion__actions}>
        <CampaignsGroupPicker
          className={styles.suggestion__team}
          includeAllGroupsOption={false}
          options={creation.groupOptions}
          selected={campaignGroupOptions(selectedGroupId === undefined ? [] : [selectedGroupId])}
          disabled={isPending}
          onChange={(selected) => selected?.[0] && creation.selectGroup(selected[0].key)}
        />
        <Button size="sm" kind="secondary" loading={isPending} disabled={!creation.canCreate} onClick={publish}>
          Publish
        </Button>
      </div>
    </div>
  );
}
