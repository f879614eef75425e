import { useNavigate } from "react-router";
import { getConfig } from "@/foundation/config/config.instance";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

/** Where the launch guide's steps are completed. Those who keep the legacy products have their chat page there. */
export function useLaunchGuideSettingsDestinations() {
  const navigate = useNavigate();
  const { resolver } = usePermissionResolver();
  const isChatPageExternal = resolver(Permission.AccessToLegacyProducts) && !resolver(Permission.AccessToZideVazOnly);
  return {
    isChatPageExternal,
    chatPageHref: isChatPageExternal
      ? `${getConfig().web.quintaroAgentApp}settings/chat-page`
      : SettingsPaths.CHAT_PAGE,
    openChannels: () => void navigate(SettingsPaths.CHANNELS),
  };
}
