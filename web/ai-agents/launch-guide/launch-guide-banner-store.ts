/*
 * Remembers in session storage, and in memory for the components that use it, that the guide's
 * banner was closed.
 */
import { create } from "zustand";
import { createStoresStorage } from "@/foundation/storage/stores.instance";

interface LaunchGuideBannerStore {
  isAiAgentsBannerDismissed: boolean;
  dismissAiAgentsBanner: () => void;
}

/**
 * A function, so that sessionStorage isn't touched on load before the check below has found that
 * it exists.
 */
const storage = () => createStoresStorage(sessionStorage);

/** A dismissal lasts for the window's session. */
export const useLaunchGuideBannerStore = create<LaunchGuideBannerStore>((set) => ({
  isAiAgentsBannerDismissed: false,
  ...(globalThis.sessionStorage && storage().getLaunchGuideBannerStoreData<LaunchGuideBannerStore>()),
  dismissAiAgentsBanner() {
    storage().setLaunchGuideBannerStoreData({ isAiAgentsBannerDismissed: true });
    set({ isAiAgentsBannerDismissed: true });
  },
}));
