import { noop } from "@/foundation/async/noop";
import { autoAccessRulesQuery } from "@/services/configuration/auto-access/auto-access.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

/** The form keeps the values that it starts with, and saving a cached copy would undo a teammate's changes. */
export async function loadCurrentRules(): Promise<null> {
  if (lacksPermission(Permission.ManageChatBasicRules)) return null;
  // A failure stays in the query's state, and the editor offers a retry if it has no rules to show.
  await autoAccessRulesQuery.fetch().catch(noop);
  return null;
}
