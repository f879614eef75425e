/*
 * Holds the user's layout of the overview: section order and collapsed sections. Whatever comes
 * from the store or from a change passes through `cleanSectionsPreference`, so unknown ids drop
 * out and new sections appear. The hook copies the stored layout into local state, and from then
 * on `save` updates that copy before sending it.
 */
import { isPlainObject, uniq } from "es-toolkit";
import { useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { storeQuery } from "@/services/user-configuration/store.get";
import { useUpdateUserAppConfigurationKey } from "@/services/user-configuration/store.update";
import { findStoreValue, getStoreKeys, writeStoreValue } from "@/services/user-configuration/store-utils";

/** In their default order. */
export const SECTION_TITLES = {
  "top-features": "General",
  "ai-agent": "AI Agent",
  leads: "Leads",
  chats: "Chats",
  tickets: "Tickets",
};
export type OverviewSectionId = keyof typeof SECTION_TITLES;

/**
 * Object keys keep their insertion order, which makes this the default order.
 */
const SECTION_IDS = Object.keys(SECTION_TITLES) as OverviewSectionId[];

type OverviewSectionsPreference = Record<"order" | "collapsed", OverviewSectionId[]>;

/**
 * Anything but an array gives an empty list. Duplicates pass and are removed by the callers.
 */
const pickIds = (list: unknown): OverviewSectionId[] =>
  Array.isArray(list) ? list.filter((id) => SECTION_IDS.includes(id)) : [];

/** Makes a complete preference of whatever is stored. */
export const cleanSectionsPreference = (value: Partial<Record<"order" | "collapsed", unknown>> = {}) => ({
  order: uniq([...pickIds(value.order), ...SECTION_IDS]),
  collapsed: SECTION_IDS.filter((id) => pickIds(value.collapsed).includes(id)),
});

/** The user's order of the sections and which are collapsed. Nothing changes until the stored layout has loaded. */
export function useOverviewSections() {
  const key = getStoreKeys().REPORTS.OVERVIEW.SECTIONS;
  const clientId = getClientId(ClientType.RUXO_APP) ?? "";
  const store = storeQuery.useQuery();
  const stored = store.data && findStoreValue(store.data, clientId, key.KEY_ID)?.value;
  // The local copy wins over later loads, which may predate a write that is still on its way.
  const [local, setLocal] = useState<OverviewSectionsPreference>();
  // Setting state while rendering is allowed here because the condition turns false once `local`
  // is set.
  if (!local && isPlainObject(stored)) setLocal(cleanSectionsPreference(stored));
  const { order, collapsed } = local ?? cleanSectionsPreference();

  const { mutate } = useUpdateUserAppConfigurationKey(key.KEY_ID, {
    isRefetchAllowed: () => false,
    onError: (error) => logError("Failed to save reports overview sections", error),
  });
  function save(change: Partial<OverviewSectionsPreference>) {
    // Saving before the load would overwrite the stored layout with the defaults.
    if (!store.data) return;
    const value = cleanSectionsPreference({ order, collapsed, ...change });
    // A failed write doesn't undo this, so the next save includes the change.
    setLocal(value);
    writeStoreValue(clientId, key, value, "json");
    mutate({ keyId: key.KEY_ID, value, before: { order, collapsed } });
  }

  return {
    sectionsOrder: order,
    collapsedSections: new Set(collapsed),
    toggleSectionCollapsed: (id: OverviewSectionId) =>
      save({ collapsed: collapsed.includes(id) ? collapsed.filter((other) => other !== id) : [...collapsed, id] }),
    // Ids missing from `next` go to the end: ["tickets", "chats"] is followed by top-features,
    // ai-agent and leads.
    reorderSections: (next: OverviewSectionId[]) => save({ order: next }),
  };
}
