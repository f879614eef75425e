import { unwrap } from "@/foundation/http/api-client";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { storeQuery } from "../user-configuration/store.get";
import { storeClient } from "../user-configuration/store.instance";
import { getStoreKeys, writeStoreValue } from "../user-configuration/store-utils";
import { hasUsedDesktopAppWithin } from "./is-active-desktop-app-user";

/** Records once a day that the agent uses the desktop application, so that it isn't promoted to them. Never rejects. */
export async function reportDesktopAppUse(): Promise<void> {
  try {
    if (hasUsedDesktopAppWithin(1, await storeQuery.ensure())) return;
    const key = getStoreKeys().DESKTOP_APP.LAST_USED_AT;
    const value = new Date().toISOString();
    await unwrap(storeClient().update({ keyId: key.KEY_ID, value }));
    writeStoreValue(getClientId(ClientType.RUXO_APP) ?? "", key, value, "string");
  } catch (error) {
    console.warn("Failed to note the use of the desktop application:", error);
  }
}
