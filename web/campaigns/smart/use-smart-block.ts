/*
 * Works out what the button of a campaign block does for the chosen team, and does it. The
 * greetings of that team are split into running and stopped ones, and this split selects between
 * updating, restarting and creating. Launches that succeed are reported through one helper, which
 * adds the opportunity and the AI choice. The component gets the result as one object, with the
 * running greetings of all teams beside the state of the chosen one.
 */
import { groupBy } from "es-toolkit";
import { useState } from "react";
import { useManageableGroupIds } from "../access/use-campaign-group-access";
import { isAiGreeting } from "../recommended/opportunity-campaign-map";
import { isMadeForAi } from "../recommended/recommended-greetings";
import {
  type RecommendedCampaignLaunchType,
  trackSmartReachCampaignLaunched,
} from "../recommended/shopping-insights-tracking";
import { useAiPersonalization } from "../recommended/use-ai-personalization";
import { useDefaultCampaignGroupId } from "../recommended/use-recommended-campaign-action-modal";
import { useSmartReachActions } from "../recommended/use-smart-reach";
import type { SmartBlock } from "./smart-catalogue";

/** The state of a block's action row: the chosen team, and what its button does for that team. */
export function useSmartBlock({ greetings, opportunityId, template }: SmartBlock, hasPotentialReach: boolean) {
  const actions = useSmartReachActions();
  // Compared as strings, since the team ids here are strings. An undefined id matches no greeting.
  const ofGroup = (id: string | undefined) => greetings.filter(({ group }) => String(group) === id);
  const isStopped = (id: string) => ofGroup(id).length > 0 && !ofGroup(id).some(({ active }) => active);
  // Without a template nothing can be created or republished, only started again.
  const groupIds = useManageableGroupIds().filter((id) => template || isStopped(id));

  const [pickedId, setGroupId] = useState(useDefaultCampaignGroupId());
  // The picked team counts only while it is in the list; otherwise the first one stands in. With
  // no manageable team this is undefined, and enable then does nothing.
  const groupId = groupIds.find((id) => id === pickedId) ?? groupIds[0];
  const own = ofGroup(groupId);
  const running = own.filter(({ active }) => active);
  // Undefined while nothing runs. With a template, the `??` below then falls back to what the
  // team's own greetings were made for.
  const storedIsAi = running[0] && isAiGreeting(running[0]);
  // An AI campaign without a template may have no message of its own, so it stays what it was.
  const ai = useAiPersonalization(groupId ?? "", template ? (storedIsAi ?? isMadeForAi(own)) : own.some(isAiGreeting));
  const { isAiCampaign } = ai;

  function report(campaignLaunchType: RecommendedCampaignLaunchType, campaignIds?: number[]): void {
    if (!opportunityId) return;
    const launch = { campaignLaunchType, campaignIds, isAiPersonalized: isAiCampaign };
    trackSmartReachCampaignLaunched({ ...launch, opportunityId, hasPotentialReach });
  }

  async function enable(): Promise<void> {
    // A team with running greetings gets those updated, one with only stopped greetings gets them
    // started, and only a team with none gets a new campaign. Of two greetings with one active,
    // just the active one is republished.
    if (running.length > 0) {
      const ids = running.map(({ id }) => id);
      if (await actions.republish({ greetings: running, template, isAiCampaign })) report("republished", ids);
    } else if (own.length > 0) {
      const { anySucceeded, activatedIds } = await actions.reactivate({ greetings: own, template, isAiCampaign });
      if (anySucceeded) report("enabled_existing_campaign", activatedIds);
    } else if (opportunityId && template && groupId !== undefined) {
      // A recovered publish is reported as a new campaign too.
      const onSuccess = () => report("new_campaign");
      actions.publish({ opportunityId, template, groupId, isAiCampaign, onSuccess, onRecovered: onSuccess });
    }
  }

  // isDirty is also true while nothing runs, because the AI choice is then compared with
  // undefined.
  return {
    ai,
    canChooseAi: template !== undefined,
    groupIds,
    groupId,
    setGroupId,
    willCreateCampaign: own.length === 0,
    isRunning: running.length > 0,
    isDirty: isAiCampaign !== storedIsAi,
    isPending: actions.isPublishPending || actions.isUpdatePending,
    enable,
    deactivate: actions.deactivate,
    /** The running greetings, by team id. */
    instances: Object.entries(
      groupBy(
        greetings.filter(({ active }) => active),
        ({ group }) => group,
      ),
    ),
  };
}

export type SmartBlockState = ReturnType<typeof useSmartBlock>;
