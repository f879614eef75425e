import { accountQuery } from "@/services/accounts/accounts.get";
import { organizationQuery } from "@/services/accounts/organizations.get";
import { authService } from "@/services/auth/auth.instance";
import { tokenInfoQuery } from "@/services/permissions/token-info.get";
import { syncInboxSectionsOrder } from "./sections-order/sync-sections-order";

export { InboxLayout as default } from "./InboxLayout";

/**
 * Waits for what permissions follow from, as nearly every part of the inbox asks for one. The groups take their order
 * from this device until the saved one is there.
 */
export async function clientLoader(): Promise<null> {
  if (!(await authService().getAccessToken())) return null;
  void syncInboxSectionsOrder();
  await Promise.allSettled([accountQuery.ensure(), organizationQuery.ensure(), tokenInfoQuery.ensure()]);
  return null;
}
