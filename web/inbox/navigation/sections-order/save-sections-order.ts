import { unwrap } from "@/foundation/http/api-client";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { storeClient } from "@/services/user-configuration/store.instance";
import { getStoreKeys, writeStoreValue } from "@/services/user-configuration/store-utils";
import type { InboxSection } from "@/stores/inbox-sections-order";

let lastWrite: Promise<unknown> = Promise.resolve();

async function writeOrder(order: InboxSection[]): Promise<void> {
  const key = getStoreKeys().INBOX.NAVIGATION.SECTIONS_ORDER;
  await unwrap(storeClient().update({ keyId: key.KEY_ID, value: order }));
  writeStoreValue(getClientId(ClientType.RUXO_APP) ?? "", key, order, "json");
}

/** Saves the order for all of the agent's devices. Saves are sent sequentially. */
export function saveInboxSectionsOrder(order: InboxSection[]): Promise<void> {
  const write = lastWrite.then(() => writeOrder(order));
  lastWrite = write.catch(() => {});
  return write;
}
