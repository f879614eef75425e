import { Navigate, useLocation } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function EmailTemplatesRedirect() {
  const { search, hash } = useLocation();
  return <Navigate to={{ pathname: SettingsPaths.EMAIL_TEMPLATES, search, hash }} replace />;
}
