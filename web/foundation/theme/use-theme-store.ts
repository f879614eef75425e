import { create } from "zustand";
import { storesStorage } from "../storage/stores.instance";
import type { Theme } from "./theme.types";

interface ThemeStore {
  theme: Theme;
  setTheme: (theme: Theme) => void;
}

/** The appearance chosen on this device. The start page reads the same record before the application loads. */
export const useThemeStore = create<ThemeStore>((set) => ({
  theme: "system",
  ...(typeof window === "undefined" ? {} : storesStorage().getThemeStoreData<ThemeStore>()),
  setTheme: (theme) => set({ theme }),
}));

useThemeStore.subscribe(({ theme }) => storesStorage().setThemeStoreData({ theme }));
