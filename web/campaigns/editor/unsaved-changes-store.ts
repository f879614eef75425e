import { create } from "zustand";

interface UnsavedChangesStore {
  hasUnsavedChanges: boolean;
  setHasUnsavedChanges: (hasUnsavedChanges: boolean) => void;
}

/** Connects the editor with the guard beside it, which stays mounted when another template replaces the editor. */
export const useUnsavedChangesStore = create<UnsavedChangesStore>((set) => ({
  hasUnsavedChanges: false,
  setHasUnsavedChanges: (hasUnsavedChanges) => set({ hasUnsavedChanges }),
}));
