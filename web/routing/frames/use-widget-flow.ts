import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** `new` for workspaces that were born in this application; their widgets leave out what the older products need. */
export type WidgetFlow = "new" | "legacy";

export function useWidgetFlow(): WidgetFlow {
  return usePermission(Permission.AccessToZideVazOnly) ? "new" : "legacy";
}
