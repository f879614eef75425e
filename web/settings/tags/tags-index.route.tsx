import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function TagsRedirect() {
  return <Navigate to={SettingsPaths.TAGS_CHAT} replace />;
}
