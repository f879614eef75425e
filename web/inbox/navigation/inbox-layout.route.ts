import { accountQuery } from "@/services/accounts/accounts.get";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { authService } from "@/services/auth/auth.instance";
import { tokenInfoQuery } from "@/services/permissions/token-info.get";
import { syncInboxSectionsOrder } from "./sections-order/sync-sections-order";

export { InboxLayout as default } from "./InboxLayout";

/**
 * Waits for the permission data, which nearly every part of the inbox needs. The sections use the locally stored order
 * until the saved one has loaded.
 */
export async function loader(): Promise<null> {
  if (!(await authService().getAccessToken())) return null;
  void syncInboxSectionsOrder();
  await Promise.allSettled([accountQuery.ensure(), organizationQuery.ensure(), tokenInfoQuery.ensure()]);
  return null;
}
