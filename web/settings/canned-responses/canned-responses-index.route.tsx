import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useWorksOnTicketsOnly } from "@/services/permissions/use-works-on-tickets-only";

export default function CannedResponsesRedirect() {
  const path = useWorksOnTicketsOnly() ? SettingsPaths.CANNED_RESPONSES_TICKET : SettingsPaths.CANNED_RESPONSES_CHAT;
  return <Navigate to={path} replace />;
}
