/*
 * Redirects to the forwarding tab from the loader.
 */
import { redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const loader = () => redirect(SettingsPaths.EMAIL_FORWARDING);
