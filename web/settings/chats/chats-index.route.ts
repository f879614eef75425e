/*
 * Redirects to the chat timeout page in a loader, before rendering.
 */
import { redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const loader = () => redirect(SettingsPaths.CHAT_TIMEOUT);
