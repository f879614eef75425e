import { logError } from "@/foundation/observability/log-error";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { storeQuery } from "@/services/user-configuration/store.get";
import { findStoreValue, getStoreKeys } from "@/services/user-configuration/store-utils";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import {
  type InboxSection,
  isDefaultSectionsOrder,
  isSameSectionsOrder,
  parseSectionsOrder,
} from "@/stores/inbox-sections-order";
import { resolveDefaultSectionsOrder } from "./default-sections-order";
import { saveInboxSectionsOrder } from "./save-sections-order";

async function fetchSavedOrder(): Promise<InboxSection[] | null> {
  const store = await storeQuery.ensure();
  const { KEY_ID } = getStoreKeys().INBOX.NAVIGATION.SECTIONS_ORDER;
  return parseSectionsOrder(findStoreValue(store, getClientId(ClientType.RUXO_APP) ?? "", KEY_ID)?.value);
}

async function uploadLegacyOrder(order: InboxSection[]): Promise<void> {
  try {
    await saveInboxSectionsOrder(order);
    useInboxNavigationStore.getState().clearLegacySectionsOrder();
  } catch (error) {
    logError("Failed to migrate inbox sections order", error);
  }
}

function applyOrder(order: InboxSection[]): void {
  const { sectionsOrder, legacySectionsOrder, setSectionsOrder, clearLegacySectionsOrder } =
    useInboxNavigationStore.getState();
  if (!isSameSectionsOrder(order, sectionsOrder)) setSectionsOrder(order);
  if (legacySectionsOrder) clearLegacySectionsOrder();
}

/** Applies the section order saved on the server, unless the agent has reordered the sections meanwhile. */
export async function syncInboxSectionsOrder(): Promise<void> {
  const store = useInboxNavigationStore.getState;
  const orderBefore = store().sectionsOrder;
  const isUntouched = () => store().sectionsOrder === orderBefore;

  let savedOrder: InboxSection[] | null;
  try {
    savedOrder = await fetchSavedOrder();
  } catch (error) {
    logError("Failed to fetch inbox sections order", error);
    return;
  }
  if (!isUntouched()) return;
  if (savedOrder) {
    applyOrder(savedOrder);
    return;
  }

  const { legacySectionsOrder } = store();
  if (legacySectionsOrder && !isDefaultSectionsOrder(legacySectionsOrder)) {
    void uploadLegacyOrder(legacySectionsOrder);
    return;
  }
  const defaultOrder = await resolveDefaultSectionsOrder();
  if (isUntouched()) applyOrder(defaultOrder);
}
