import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** `new` for workspaces created in this application; their widgets omit legacy features. */
export type WidgetFlow = "new" | "legacy";

export function useWidgetFlow(): WidgetFlow {
  return usePermission(Permission.AccessToZideVazOnly) ? "new" : "legacy";
}
