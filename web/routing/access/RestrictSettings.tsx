import type { ReactNode } from "react";
import { useLocation } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { Redirect } from "../Redirect";
import { passesScreenGate } from "../settings/settings-navigation";

/**
 * Shows a settings screen to those whom its navigation entry names. Sends everybody else to the start of the settings,
 * leaving no history entry behind.
 */
export function RestrictSettings({ children }: { children: ReactNode }) {
  const { pathname } = useLocation();
  const { resolver } = usePermissionResolver();
  return passesScreenGate(pathname, resolver) ? children : <Redirect to={SettingsPaths.ROOT} />;
}
