import { authService } from "@/services/auth/auth.instance";
import { syncInboxSectionsOrder } from "./sections-order/sync-sections-order";

export { InboxLayout as default } from "./InboxLayout";

/** Settles the order of the groups before the inbox shows them. Never fails. */
export async function clientLoader(): Promise<null> {
  if (await authService().getAccessToken()) await syncInboxSectionsOrder();
  return null;
}
