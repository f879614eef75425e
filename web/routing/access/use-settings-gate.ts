import { useCallback } from "react";
import { type EnvironmentFlag, useAllEnvironmentFlags } from "@/services/flags/environment-flags.instance";
import type { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

/** What a settings entry or tab needs in order to be shown. */
export interface SettingsGate {
  environmentFlag?: EnvironmentFlag;
  /** The viewer must hold every one. */
  requiredPermissions?: readonly Permission[];
}

/** Whether somebody with these flags and permissions passes the gate. */
export const passesSettingsGate = (
  { environmentFlag, requiredPermissions = [] }: SettingsGate,
  flags: Partial<Record<EnvironmentFlag, boolean>>,
  has: (permission: Permission) => boolean,
): boolean => (!environmentFlag || flags[environmentFlag] === true) && requiredPermissions.every(has);

export function useSettingsGate(): (gate: SettingsGate) => boolean {
  const flags = useAllEnvironmentFlags();
  const { resolver } = usePermissionResolver();
  return useCallback((gate) => passesSettingsGate(gate, flags, resolver), [flags, resolver]);
}
