import type { ReactNode } from "react";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { Permission } from "@/services/permissions/permissions";
import { Redirect } from "../Redirect";
import { RestrictAccess } from "./RestrictAccess";
import { useIsSettingsMember } from "./settings-roles";

const toStart = <Redirect to={SettingsPaths.ROOT} />;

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
