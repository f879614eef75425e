/*
 * Renders the button that starts a campaign and settles which team it is for. An agent with no
 * team gets a disabled button with a hint. When there is no choice to make, a click calls `onAdd`
 * with a team worked out from the filter; otherwise a menu of teams leads to `onAdd`. The direct
 * click and the opening of the menu are tracked with different placements.
 */
import { useLocation } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { Add } from "@/icons/lib/Add";
import { track } from "@/services/analytics/analytics.instance";
import { buildCampaignGroupMenu } from "../../access/campaign-group-options";
import { useCampaignGroupAccess, useManageableGroupIds } from "../../access/use-campaign-group-access";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import { hasSmartCampaigns } from "../../campaign-paths";
import { ALL_GROUPS, getGroupKey, useCampaignsFilterOptions } from "../filters/filter-options";

export const GENERAL_GROUP_ID = "0";

/** False for an agent who has no team to publish in. */
export function useCanAddCampaign(): boolean {
  const { canManageAllGroups, agentGroupIds } = useCampaignGroupAccess();
  return canManageAllGroups || agentGroupIds.length > 0;
}

/**
 * The given props come last, so they can add to or replace the defaults. Called without props, it
 * makes the trigger of the menu.
 */
const renderButton = (props?: ButtonProps) => (
  <Button kind="primary" size="sm" icon={Add} {...props}>
    New campaign
  </Button>
);

/** `onAdd` opens the templates for a team. */
export function AddCampaignButton({ onAdd }: { onAdd: (groupId: string) => void }) {
  const { pathname: path } = useLocation();
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  const teamIds = useManageableGroupIds();
  const groupKey = getGroupKey(useCampaignsFilterOptions().filterOptions);
  const canAdd = useCanAddCampaign();
  const trackClick = (placement: CampaignAnalyticsElement) =>
    track().addCampaignCtaClicked({ location: CampaignAnalyticsElement.Campaigns, path, placement });

  function addDirectly() {
    const wanted = groupKey === ALL_GROUPS.key ? GENERAL_GROUP_ID : groupKey;
    // The wanted team may be one that the agent can't manage. With the filter on team 7 and
    // manageable teams 3 and 5, the campaign goes to 3. If there is no manageable team in the
    // list, the wanted one is passed on.
    onAdd(canManageCampaignGroup(wanted) ? wanted : (teamIds[0] ?? wanted));
    trackClick(CampaignAnalyticsElement.AddCampaignButton);
  }

  // The early returns have to stay below the hooks, which React needs to run in the same order on
  // each render.
  if (!canAdd) return renderButton({ disabled: true, tooltipContent: "Join a team to create campaigns." });
  // The menu is left for one case: no smart campaigns, at least two teams and a filter on all
  // groups. A filter on one team already answers the question.
  if (hasSmartCampaigns() || teamIds.length <= 1 || groupKey !== ALL_GROUPS.key) {
    return renderButton({ onClick: addDirectly });
  }
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={buildCampaignGroupMenu(teamIds, "Add to", onAdd)}
      triggerRenderer={renderButton()}
      onOpen={() => trackClick(CampaignAnalyticsElement.AddCampaignPopover)}
    />
  );
}
