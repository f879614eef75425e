import { ClientType, getClientId } from "../configuration/client-types";
import { storeQuery } from "../user-configuration/store.get";
import type { StoreRecord } from "../user-configuration/store.types";
import { findStoreValue, getStoreKeys } from "../user-configuration/store-utils";

const ACTIVE_DAYS = 90;

/** Whether the agent has used the desktop application of late. */
export function isActiveDesktopAppUser(store: StoreRecord | undefined): boolean {
  if (!store) return false;
  const { KEY_ID } = getStoreKeys().DESKTOP_APP.LAST_USED_AT;
  const lastUsedAt = findStoreValue(store, getClientId(ClientType.RUXO_APP) ?? "", KEY_ID)?.value;
  if (typeof lastUsedAt !== "string") return false;
  const limit = new Date();
  limit.setDate(limit.getDate() - ACTIVE_DAYS);
  return new Date(lastUsedAt) > limit;
}

export const isActiveDesktopAppUserCached = () => isActiveDesktopAppUser(storeQuery.read());
