/*
 * Redirects to the email templates settings and keeps the query string of the address.
 */
import { useLocation } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";

export default function EmailTemplatesRedirect() {
  const { search } = useLocation();
  return <Redirect to={SettingsPaths.EMAIL_TEMPLATES + search} />;
}
