/*
 * Redirects to the company details path, carrying over the query string, which is empty or starts
 * with "?".
 */
import { useLocation } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";

export default function CompanyDetailsRedirect() {
  const { search } = useLocation();
  return <Redirect to={SettingsPaths.COMPANY_DETAILS + search} />;
}
