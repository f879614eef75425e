import { Navigate, useLocation } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function CompanyDetailsRedirect() {
  const { search, hash } = useLocation();
  return <Navigate to={{ pathname: SettingsPaths.COMPANY_DETAILS, search, hash }} replace />;
}
