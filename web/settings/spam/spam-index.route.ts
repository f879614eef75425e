/*
 * Redirects to the trusted senders from the loader, so the component renders nothing.
 */
import { redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const clientLoader = () => redirect(SettingsPaths.SPAM_TRUSTED);

export default function SpamSettingsRedirect() {
  return null;
}
