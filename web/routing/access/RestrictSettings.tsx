import type { ReactNode } from "react";
import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { Permission } from "@/services/permissions/permissions";
import { RestrictAccess } from "./RestrictAccess";
import { useIsSettingsMember } from "./settings-roles";

const toStart = <Navigate to={SettingsPaths.ROOT} replace />;

/** Sends a viewer without the permission to the start of the settings, leaving no history entry behind. */
export function RestrictSettings({ permission, children }: { permission: Permission; children: ReactNode }) {
  return (
    <RestrictAccess featurePermission={permission} featureDeniedFallback={toStart}>
      {children}
    </RestrictAccess>
  );
}

/** The same for a screen that no permission stands for: the navigation shows it to administrators alone. */
export const AdministratorSettings = ({ children }: { children: ReactNode }) =>
  useIsSettingsMember() ? toStart : children;
