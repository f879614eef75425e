import { createPersistedStore } from "./persist-store";

interface DesktopAppAlertStore {
  isDismissed: boolean;
  dismiss: () => void;
}

/** Whether the agent has dismissed the desktop application alert. */
export const desktopAppAlertStore = createPersistedStore<DesktopAppAlertStore>({
  name: "DesktopAppAlert",
  create: (set) => ({ isDismissed: false, dismiss: () => set({ isDismissed: true }) }),
  persisted: ["isDismissed"],
});

export const useDesktopAppAlertStore = desktopAppAlertStore;
