import { createPersistedStore } from "./persist-store";

interface DesktopAppAlertStore {
  isDismissed: boolean;
  dismiss: () => void;
}

/** Whether the agent wants to hear of the desktop application. */
export const desktopAppAlertStore = createPersistedStore<DesktopAppAlertStore>({
  name: "DesktopAppAlert",
  create: (set) => ({ isDismissed: false, dismiss: () => set({ isDismissed: true }) }),
  persisted: ["isDismissed"],
});

export const useDesktopAppAlertStore = desktopAppAlertStore;
