import type { ReactNode } from "react";
import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { Permission } from "@/services/permissions/permissions";
import { RestrictAccess } from "./RestrictAccess";

/** Sends a viewer without the permission to the start of the settings, leaving no history entry behind. */
export function RestrictSettings({ permission, children }: { permission: Permission; children: ReactNode }) {
  return (
    <RestrictAccess featurePermission={permission} featureDeniedFallback={<Navigate to={SettingsPaths.ROOT} replace />}>
      {children}
    </RestrictAccess>
  );
}
