/*
 * Keeps the dismissal of the migration gate in a zustand store, with a copy in sessionStorage. The
 * copy is read when the store is created, and components follow the state through the hook.
 */
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { singleton } from "@/foundation/config/singleton";
import { StorageKeys } from "@/foundation/storage/json";
import type { DismissibleAlert } from "@/stores/dismissible-alerts";

const { DISMISSED } = StorageKeys.LEGACY_INTEGRATION_MIGRATION_GATE;

/** A dismissal of the migration gate lasts for the window's session. */
export const getLegacyIntegrationMigrationGateStore = singleton(() =>
  createStore<DismissibleAlert>((set) => ({
    isDismissed: sessionStorage.getItem(DISMISSED) === "1",
    // The copy survives a reload of the tab, while the state updates the subscribers at once.
    dismiss() {
      sessionStorage.setItem(DISMISSED, "1");
      set({ isDismissed: true });
    },
  })),
);

export const useLegacyIntegrationMigrationGateStore = <Slice>(selector: (state: DismissibleAlert) => Slice): Slice =>
  useStore(getLegacyIntegrationMigrationGateStore(), selector);
