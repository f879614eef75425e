/*
 * Holds interface preferences in a persisted store: panel widths, whether the navigation shows
 * labels, and how far each backup reminder has got. Setters copy the record they change, so
 * entries under other ids stay as they were.
 */
import { omit } from "es-toolkit";
import { createPersistedStore } from "./persist-store";

/** "dismissed" is final. */
export type BackupReminderState = "dismissed" | (string & {});

interface UiPreferencesStore {
  panelWidths: Record<string, number>;
  showNavigationLabels: boolean;
  backupReminders: Record<string, BackupReminderState>;
  getPanelWidth: (panelId: string) => number | null;
  setPanelWidth: (panelId: string, width: number) => void;
  clearPanelWidth: (panelId: string) => void;
  setShowNavigationLabels: (isShown: boolean) => void;
  setBackupReminder: (reminderId: string, state: BackupReminderState) => void;
}

export const useUiPreferencesStore = createPersistedStore<UiPreferencesStore>({
  name: "UiPreferences",
  create: (set, get) => ({
    panelWidths: {},
    showNavigationLabels: true,
    backupReminders: {},
    // Null means that no width is recorded for the panel; a recorded 0 comes back as 0.
    getPanelWidth: (panelId) => get().panelWidths[panelId] ?? null,
    setPanelWidth: (panelId, width) =>
      set(({ panelWidths }) => ({ panelWidths: { ...panelWidths, [panelId]: width } })),
    clearPanelWidth: (panelId) => set(({ panelWidths }) => ({ panelWidths: omit(panelWidths, [panelId]) })),
    setShowNavigationLabels: (showNavigationLabels) => set({ showNavigationLabels }),
    setBackupReminder(reminderId, state) {
      const { backupReminders } = get();
      const recorded = backupReminders[reminderId];
      // With "shown" recorded, another "shown" writes nothing, while "dismissed" still replaces
      // it. After that no state gets past this line.
      if (recorded === "dismissed" || recorded === state) return;
      set({ backupReminders: { ...backupReminders, [reminderId]: state } });
    },
  }),
  persisted: ["panelWidths", "showNavigationLabels", "backupReminders"],
});
