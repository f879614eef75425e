/*
 * Redirects to the trusted senders on render, replacing the history entry.
 */
import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function SpamSettingsRedirect() {
  return <Navigate to={SettingsPaths.SPAM_TRUSTED} replace />;
}
