/*
 * Redirects to the chat timeout page on render, replacing the history entry.
 */
import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function ChatSettingsRedirect() {
  return <Navigate to={SettingsPaths.CHAT_TIMEOUT} replace />;
}
