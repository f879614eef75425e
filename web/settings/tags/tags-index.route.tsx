import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useWorksOnTicketsOnly } from "@/services/permissions/use-works-on-tickets-only";

export default function TagsRedirect() {
  return <Navigate to={useWorksOnTicketsOnly() ? SettingsPaths.TAGS_TICKET : SettingsPaths.TAGS_CHAT} replace />;
}
