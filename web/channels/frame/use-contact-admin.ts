import { useNavigate } from "react-router";
import { buildTeamManagementPaths } from "@/foundation/paths/team-management-paths";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";

/** Returns the click handler that sends someone who may not set up a channel to the teammates who may. */
export function useContactAdmin(analyticsChannel: string, location: "settings" | "inbox"): () => void {
  const navigate = useNavigate();
  const analytics = useOmnichannelAnalytics(analyticsChannel);
  return () => {
    analytics.trackContactAdminButtonClicked(location, "channel_setup");
    const inSettings = environmentFlags().isEnabled(EnvironmentFlag.TeamsAndTeammatesInSettings);
    void navigate(buildTeamManagementPaths(inSettings).teammates);
  };
}
