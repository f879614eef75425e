import { useNavigate } from "react-router";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";

/** Returns the click handler that sends someone who may not set up a channel to the teammates who may. */
export function useContactAdmin(analyticsChannel: string, location: "settings" | "inbox"): () => void {
  const navigate = useNavigate();
  const analytics = useOmnichannelAnalytics(analyticsChannel);
  return () => {
    analytics.trackContactAdminButtonClicked(location, "channel_setup");
    void navigate(getTeamManagementPaths().teammates);
  };
}
