/*
 * Turns the state of one opportunity's campaign into a switch: `deploy` publishes a new campaign,
 * deactivates the running one or reactivates a stopped one. The campaign map supplies the template
 * and the greeting ids, and the loaded greetings supply the greeting to act on. Launches and
 * deactivations are tracked once the action has succeeded.
 */
import { useCampaignGroupAccess } from "@/campaigns/access/use-campaign-group-access";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { CampaignAnalyticsElement } from "@/campaigns/campaign-analytics";
import { useGreetings } from "@/campaigns/data/use-campaigns";
import { toCampaign } from "@/campaigns/model/greeting-serialization";
import { opportunityUseCases, type ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { DEFAULT_GROUP_ID, isMadeForAi } from "@/campaigns/recommended/recommended-greetings";
import { useShoppingInsightsTracking } from "@/campaigns/recommended/shopping-insights-tracking";
import { useSmartReachActions } from "@/campaigns/recommended/use-smart-reach";
import { trackCampaignAction } from "@/campaigns/track-campaign-action";
import { useHasEnabledAiAgent } from "@/services/ai-agents/agents/use-has-enabled-ai-agent";

/** A tile's switch. Unlike the dialog it acts on the first greeting alone, and creates for the default team. */
export function useOpportunityDeploy(opportunityId: ShoppingOpportunityId, map: OpportunityCampaignMap) {
  const { template, enabled = false, existingGreetingIds } = map.get(opportunityId) ?? {};
  // Undefined when the opportunity has no greeting, but also when the list isn't loaded or lacks
  // that id. `canToggle` tells these cases apart.
  const greeting = useGreetings()?.find(({ id }) => id === existingGreetingIds?.[0]);
  const groupId = greeting ? String(greeting.group) : DEFAULT_GROUP_ID;
  const willCreateNewCampaign = !existingGreetingIds;
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  // Known ids without a loaded greeting lock the switch. Otherwise `deploy` would take its
  // `!greeting` branch and publish a second campaign beside the existing one.
  const canToggle =
    useCanManageCampaigns() && canManageCampaignGroup(groupId) && (willCreateNewCampaign || greeting !== undefined);
  // Whether an agent exists matters only for switching on, so the query rests while the campaign
  // runs.
  const { hasEnabledAiAgent, isLoading } = useHasEnabledAiAgent({ enabled: !enabled, groupId });
  // An answer from the existing greeting wins, and the agent check fills in only for null or
  // undefined.
  const isAiCampaign = isMadeForAi(greeting ? [greeting] : []) ?? hasEnabledAiAgent;
  const actions = useSmartReachActions();
  const { trackRecommendedCampaignLaunched } = useShoppingInsightsTracking(opportunityId);

  async function deploy(): Promise<void> {
    if (!template || !canToggle) return;
    const launch = { isAiPersonalized: isAiCampaign, campaignUseCase: opportunityUseCases[opportunityId] };
    if (!greeting) {
      const onSuccess = () => trackRecommendedCampaignLaunched({ ...launch, campaignLaunchType: "new_campaign" });
      // A recovered publish counts as a launch too, so both callbacks track it.
      actions.publish({ opportunityId, template, groupId, isAiCampaign, onSuccess, onRecovered: onSuccess });
    } else if (enabled) {
      if (await actions.deactivate([greeting]))
        trackCampaignAction(CampaignAnalyticsElement.Deactivate, toCampaign(greeting));
    } else if ((await actions.reactivate({ greetings: [greeting], template, isAiCampaign })).allSucceeded) {
      trackRecommendedCampaignLaunched({
        ...launch,
        campaignLaunchType: "enabled_existing_campaign",
        campaignIds: [greeting.id],
      });
    }
  }

  // Loading counts only for a campaign that is off, as its launch depends on the agent check.
  const isPending = actions.isUpdatePending || actions.isPublishPending || (!enabled && isLoading);
  return { deploy, isPending, canToggle, willCreateNewCampaign };
}
