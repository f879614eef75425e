import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";

/** Returns a function that tells whether the viewer may do what a screen advises, by the path where it is done. */
export function useMayFollow(): (path: string) => boolean {
  const mayOpenSettings = useMayOpenSettings();
  const canManageCampaigns = useCanManageCampaigns();
  const canManageAiAgents = useCanManageAiAgents();
  return (path) => {
    if (path.startsWith(getAiAgentPaths().section)) return canManageAiAgents;
    if (path.startsWith(AppPaths.customers.campaigns)) return canManageCampaigns;
    return !path.startsWith(SettingsPaths.ROOT) || mayOpenSettings(path);
  };
}
