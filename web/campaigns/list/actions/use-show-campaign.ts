import { useLocation, useNavigate } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useIsLeaving } from "@/routing/use-is-leaving";
import type { CampaignStatusView } from "../../model/campaign-status";

const { campaigns, campaignsAll, campaignsCustom } = AppPaths.customers;

/** The list that shows a campaign after an action. The list of all campaigns is never left. */
export function campaignListPath(currentPath: string, status: CampaignStatusView | undefined, isCustomList: boolean) {
  if (isCustomList) return campaignsCustom;
  return !status || currentPath === campaignsAll ? currentPath : `${campaigns}/${status}`;
}

/** Goes to a campaign in its list, unless the user has left the screen on which the action began. */
export function useShowCampaign() {
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const isLeaving = useIsLeaving();
  return (id: string | number, status: CampaignStatusView | undefined, isCustomList: boolean) => {
    if (!isLeaving()) void navigate(`${campaignListPath(pathname, status, isCustomList)}#${id}`);
  };
}
