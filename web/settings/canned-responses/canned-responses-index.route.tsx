import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

/** The chat responses, unless the viewer works on tickets alone. */
export default function CannedResponsesRedirect() {
  const { resolver: has } = usePermissionResolver();
  const hasTicketsOnly = !has(Permission.MessagingModuleAccess) && has(Permission.TicketingModuleAccess);
  return (
    <Navigate
      to={hasTicketsOnly ? SettingsPaths.CANNED_RESPONSES_TICKET : SettingsPaths.CANNED_RESPONSES_CHAT}
      replace
    />
  );
}
