/*
 * Remembers across page loads for which accounts the reconnect alert and the new-app alert were
 * closed, in two separate lists.
 */
import { createPersistedStore } from "@/stores/persist-store";

interface StoreAlertsStore {
  /** The accounts whose alert was closed on this device. */
  dismissedReconnects: string[];
  dismissedNewApps: string[];
  dismissReconnect: (accountId: string) => void;
  dismissNewApp: (accountId: string) => void;
}

export const useStoreAlertsStore = createPersistedStore<StoreAlertsStore>({
  name: "StoreAlerts",
  create: (set) => ({
    dismissedReconnects: [],
    dismissedNewApps: [],
    // Returns a new array for its own list only, which leaves the other list as it was.
    dismissReconnect: (id) => set((state) => ({ dismissedReconnects: [...state.dismissedReconnects, id] })),
    dismissNewApp: (id) => set((state) => ({ dismissedNewApps: [...state.dismissedNewApps, id] })),
  }),
  persisted: ["dismissedReconnects", "dismissedNewApps"],
});
