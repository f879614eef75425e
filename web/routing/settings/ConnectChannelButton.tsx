import { RouteButton } from "@/design-system/button/RouteButton";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";

/** The action of a screen that is empty for lack of customers. Only those who may set up a channel get it. */
export function ConnectChannelButton({ isWidgetInstalled, to }: { isWidgetInstalled: boolean; to?: string }) {
  const { hasPermission } = usePermissionState(Permission.ManageQuintaroApplications);
  if (!hasPermission) return null;
  return (
    <RouteButton kind="primary" to={to ?? (isWidgetInstalled ? SettingsPaths.CHANNELS : SettingsPaths.WEBSITES)}>
      {isWidgetInstalled ? "Add more channels" : "Connect website widget"}
    </RouteButton>
  );
}
