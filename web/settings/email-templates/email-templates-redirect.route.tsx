import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function EmailTemplatesRedirect() {
  return <Navigate to={SettingsPaths.EMAIL_TEMPLATES} replace />;
}
