import { createPersistedStore } from "@/stores/persist-store";

/** After so many dismissals the alert stays away for good. */
export const MOBILE_APP_ALERT_DISMISS_LIMIT = 3;

interface MobileAppAlertStore {
  dismissCount: number;
  /** Until the page loads again. */
  isDismissedInSession: boolean;
  dismiss: () => void;
}

export const mobileAppAlertStore = createPersistedStore<MobileAppAlertStore>({
  name: "MobileAppAlert",
  create: (set) => ({
    dismissCount: 0,
    isDismissedInSession: false,
    dismiss: () =>
      set((state) =>
        state.isDismissedInSession ? state : { dismissCount: state.dismissCount + 1, isDismissedInSession: true },
      ),
  }),
  persisted: ["dismissCount"],
});

/** @alias */
export const useMobileAppAlertStore = mobileAppAlertStore;
