/*
 * Holds the pinned flag of the side navigation in a persisted store, starting as true.
 */
import { createPersistedStore } from "@/stores/persist-store";

interface SideNavStore {
  pinned: boolean;
  setPinned: (pinned: boolean) => void;
}

export const useSideNavStore = createPersistedStore<SideNavStore>({
  name: "SideNav",
  create: (set) => ({ pinned: true, setPinned: (pinned) => set({ pinned }) }),
  persisted: ["pinned"],
});
