/*
 * Keeps a list of visited tabs in the user's stored configuration and derives the dots from it.
 * Opening a discoverable tab adds it to the list, first in the cache and then by a mutation. The
 * returned function answers for one tab at a time.
 */
import { useEffect, useMemo } from "react";
import { AiAgentTab, type AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { storeQuery } from "@/services/user-configuration/store.get";
import { useUpdateUserAppConfigurationKey } from "@/services/user-configuration/store.update";
import { findStoreValue, getStoreKeys, writeStoreValue } from "@/services/user-configuration/store-utils";

const DISCOVERABLE_TABS: readonly AiAgentTabId[] = [AiAgentTab.skills.id, AiAgentTab.knowledge.id];

/** People who knew the section before these dots existed aren't shown around in it. */
const FIRST_ELIGIBLE_DAY = new Date("2026-06-01T00:00");

/** Marks the tabs that a new user has never opened. Opening one records it. */
export function useTabDiscoveryDots(currentTab: AiAgentTabId | undefined): (tab: AiAgentTabId) => boolean {
  const key = getStoreKeys().GROWTH.AI_AGENT.SEEN_TABS;
  const clientId = getClientId(ClientType.RUXO_APP) ?? "";
  const { data: store } = storeQuery.useQuery();
  const createdAt = accountQuery.useQuery().data?.created_at;
  // A missing or malformed value counts as nothing seen, and entries that aren't strings are
  // dropped.
  const seen = useMemo(() => {
    const value = store && findStoreValue(store, clientId, key.KEY_ID)?.value;
    return Array.isArray(value) ? value.filter((tab) => typeof tab === "string") : [];
  }, [store, clientId, key.KEY_ID]);

  const cacheSeen = (tabs: unknown) => writeStoreValue(clientId, key, tabs, "json");
  const { mutate } = useUpdateUserAppConfigurationKey(key.KEY_ID, {
    // The cache gets the new list before the request ends, so the dot doesn't come back when the
    // person leaves the tab. The returned old list reaches onError as previous and is put back
    // there.
    onMutate({ value }) {
      cacheSeen(value);
      return seen;
    },
    onError: (_error, _update, previous) => cacheSeen(previous),
  });
  const isLoaded = store !== undefined;
  const isNew = currentTab && DISCOVERABLE_TABS.includes(currentTab) && !seen.includes(currentTab);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each visit, so that a failed write isn't repeated at once.
  useEffect(() => {
    // Waiting for the store matters: before it has loaded, seen is empty and the write would
    // replace the saved list. With ["skills"] saved, opening knowledge sends ["skills",
    // "knowledge"]. Visits are recorded for older accounts too, although they see no dots.
    if (isLoaded && isNew) mutate({ keyId: key.KEY_ID, value: [...seen, currentTab], before: seen });
  }, [isLoaded, currentTab]);

  // An unknown creation date means no dots, so nothing flashes up while the account is loading.
  const isEligible = isLoaded && createdAt !== undefined && new Date(createdAt) >= FIRST_ELIGIBLE_DAY;
  return (tab) => isEligible && tab !== currentTab && DISCOVERABLE_TABS.includes(tab) && !seen.includes(tab);
}
