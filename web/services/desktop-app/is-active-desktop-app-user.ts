import { ClientType, getClientId } from "../configuration/properties/client-types";
import { storeQuery } from "../user-configuration/store.get";
import type { StoreRecord } from "../user-configuration/store.types";
import { findStoreValue, getStoreKeys } from "../user-configuration/store-utils";

const ACTIVE_DAYS = 90;

/** Whether the agent has used the desktop application within the last days. */
export function hasUsedDesktopAppWithin(days: number, store: StoreRecord | undefined): boolean {
  if (!store) return false;
  const { KEY_ID } = getStoreKeys().DESKTOP_APP.LAST_USED_AT;
  const lastUsedAt = findStoreValue(store, getClientId(ClientType.RUXO_APP) ?? "", KEY_ID)?.value;
  if (typeof lastUsedAt !== "string") return false;
  const limit = new Date();
  limit.setDate(limit.getDate() - days);
  return new Date(lastUsedAt) > limit;
}

/** Whether the agent has used the desktop application recently. */
export const isActiveDesktopAppUser = (store: StoreRecord | undefined) => hasUsedDesktopAppWithin(ACTIVE_DAYS, store);

export const isActiveDesktopAppUserCached = () => isActiveDesktopAppUser(storeQuery.read());
