import { checkPermission, Permission } from "../permissions/permissions";

/** Routing rules are set per channel, except for accounts that still have the legacy products. */
export const shouldUseChannelsView = async (): Promise<boolean> =>
  !(await checkPermission(Permission.AccessToLegacyProducts));
