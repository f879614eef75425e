/*
 * Combines the widget's status with two permissions and offers a handler that opens the right
 * installation page. Wait until `isLoading` is false before offering it, as the choice depends on
 * both permissions.
 */
import { useNavigate } from "react-router";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";

/** Leads to the widget's installation, which accounts that have only the legacy products do in those. */
export function useConnectChatWidget({ legacyUrl, modernUrl }: { legacyUrl: string; modernUrl: string }) {
  const navigate = useNavigate();
  const { isWidgetInstalled, isLoading } = useChatWidgetStatus();
  const modern = usePermissionState(Permission.AccessToZideVazOnly);
  const legacy = usePermissionState(Permission.AccessToLegacyProducts);
  return {
    isWidgetInstalled,
    isLoading: isLoading || modern.isLoading || legacy.isLoading,
    // Legacy access alone opens the legacy page in a new tab. With both permissions, or neither,
    // it navigates within the app.
    handleConnectWidget(): void {
      if (legacy.hasPermission && !modern.hasPermission) window.open(legacyUrl, "_blank", "noopener,noreferrer");
      else void navigate(modernUrl);
    },
  };
}
