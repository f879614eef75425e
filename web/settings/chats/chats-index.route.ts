import { redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const clientLoader = () => redirect(SettingsPaths.CHAT_TIMEOUT);

export default function ChatSettingsRedirect() {
  return null;
}
