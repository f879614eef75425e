/*
 * Derives from a store's installation and the external accounts whether upselling can be used
 * there. The store's account id is looked up among the accounts, and the account's capabilities
 * decide the rest.
 */
import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import type { Website } from "@/services/websites/websites.types";

/** Whether a store lets an AI agent upsell. */
export const UpsellStoreStatus = {
  NOT_CONNECTED: "not_connected",
  LOADING: "loading",
  ERROR: "error",
  READY: "ready",
  NEEDS_PERMISSIONS: "needs_permissions",
} as const;
export type UpsellStoreStatus = (typeof UpsellStoreStatus)[keyof typeof UpsellStoreStatus];

/** `accounts` is undefined while they are loading, and null after a failure. */
export function getUpsellStoreStatus(
  website: Pick<Website, "widget_installation"> | undefined,
  accounts: readonly ExternalAccount[] | null | undefined,
): UpsellStoreStatus {
  const accountId = website?.widget_installation?.eam_uuid;
  // Comes before the checks of the accounts, so a store without an installation is never shown as
  // loading or failed.
  if (!accountId) return UpsellStoreStatus.NOT_CONNECTED;
  if (accounts === undefined) return UpsellStoreStatus.LOADING;
  if (accounts === null) return UpsellStoreStatus.ERROR;
  const account = accounts.find(({ uuid }) => uuid === accountId);
  // The installation can still name an account that has since been removed.
  if (!account) return UpsellStoreStatus.NOT_CONNECTED;
  // An account without a list of capabilities counts as lacking the permission.
  return account.capabilities?.includes("upsell") ? UpsellStoreStatus.READY : UpsellStoreStatus.NEEDS_PERMISSIONS;
}
