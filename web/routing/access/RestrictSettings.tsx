import type { ReactNode } from "react";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { Permission } from "@/services/permissions/permissions";
import { Redirect } from "../Redirect";
import { RestrictAccess } from "./RestrictAccess";

/** Sends a viewer without the permission to the start of the settings, leaving no history entry behind. */
export function RestrictSettings({ permission, children }: { permission: Permission; children: ReactNode }) {
  return (
    <RestrictAccess featurePermission={permission} featureDeniedFallback={<Redirect to={SettingsPaths.ROOT} />}>
      {children}
    </RestrictAccess>
  );
}
