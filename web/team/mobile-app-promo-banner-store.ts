/*
 * Keeps the time at which each banner was dismissed, and persists it across visits.
 */
import { createPersistedStore } from "@/stores/persist-store";

interface MobileAppPromoBannerStore {
  /** When each banner was dismissed, as an ISO string. */
  dismissals: Record<string, string>;
  dismiss: (banner: string) => void;
}

export const mobileAppPromoBannerStore = createPersistedStore<MobileAppPromoBannerStore>({
  name: "MobileAppPromoBanner",
  create: (set) => ({
    dismissals: {},
    // Copies the other banners' entries; dismissing the same banner again replaces its time.
    dismiss: (banner) =>
      set(({ dismissals }) => ({ dismissals: { ...dismissals, [banner]: new Date().toISOString() } })),
  }),
  persisted: ["dismissals"],
});

export const useMobileAppPromoBannerStore = mobileAppPromoBannerStore;
