/*
 * Remembers when each top bar notification was expanded. The factory creates one store per key,
 * which starts from the saved timestamps of that key and saves them after each change, while the
 * expanded flag and the timeout ids stay in memory.
 */
import { create } from "zustand";
import { type StoresStorage, storesStorage } from "@/foundation/storage/stores.instance";

export const TopBarNotificationKey = { BookDemo: "BookDemo", UseCaseExposure: "UseCaseExposure" } as const;
export type TopBarNotificationKey = (typeof TopBarNotificationKey)[keyof typeof TopBarNotificationKey];

interface StoredNotification {
  expansionTimestamps: number[];
}

interface TopBarNotificationStore extends StoredNotification {
  isExpanded: boolean;
  timeoutsPids: number[];
  setExpansionTimestamp: (index: number, time: number) => void;
  setIsExpanded: (isExpanded: boolean) => void;
  setTimeoutPids: (timeoutsPids: number[]) => void;
}

/** All notifications share one stored map, so each write replaces only its own entry. */
export function createTopBarNotificationStore({
  key,
  storage,
}: {
  key: TopBarNotificationKey;
  storage?: StoresStorage;
}) {
  // Without a storage, this gives an empty map and the writes below do nothing, so the store still
  // works in memory.
  const readAll = () => storage?.getTopBarNotificationData<StoredNotification>() ?? {};
  const store = create<TopBarNotificationStore>((set, get) => ({
    isExpanded: false,
    expansionTimestamps: readAll()[key]?.expansionTimestamps ?? [],
    timeoutsPids: [],
    // Works on a copy, so the array in the earlier state stays as it was. Index 0 and time 10 turn
    // [] into [10]; a used index is overwritten.
    setExpansionTimestamp(index, time) {
      const expansionTimestamps = [...get().expansionTimestamps];
      expansionTimestamps[index] = time;
      set({ expansionTimestamps });
    },
    setIsExpanded: (isExpanded) => set({ isExpanded }),
    setTimeoutPids: (timeoutsPids) => set({ timeoutsPids }),
  }));
  store.subscribe(({ expansionTimestamps }) =>
    storage?.setTopBarNotificationData({ ...readAll(), [key]: { expansionTimestamps } }),
  );
  return store;
}

/** @public */
export const useBookDemoStore = createTopBarNotificationStore({
  key: TopBarNotificationKey.BookDemo,
  // There is no storage while the start page is built.
  storage: typeof window === "undefined" ? undefined : storesStorage(),
});
