import { omit, pickBy } from "es-toolkit";
import { createPersistedStore } from "./persist-store";
import type { NavigationSection } from "./section-navigation.constants";

interface SectionNavigationStore {
  lastPathnameBySection: Partial<Record<NavigationSection, string>>;
  /** What is on screen says that there is no such page, or not for this agent. */
  isPageMissing: boolean;
  setLastPathname: (section: NavigationSection, path: string) => void;
  clearLastPathname: (section: NavigationSection) => void;
  /** Keeps every section from opening on this page again, whatever its query. */
  forgetPage: (pathname: string) => void;
  reset: () => void;
}

/** The page last open in each section, so that its entry leads back there. A new tab begins where the last one was. */
export const useSectionNavigationStore = createPersistedStore<SectionNavigationStore>({
  name: "SectionNavigation",
  create: (set, get) => ({
    lastPathnameBySection: {},
    isPageMissing: false,
    setLastPathname(section, path) {
      const { lastPathnameBySection } = get();
      if (lastPathnameBySection[section] === path) return;
      set({ lastPathnameBySection: { ...lastPathnameBySection, [section]: path } });
    },
    clearLastPathname: (section) =>
      set(({ lastPathnameBySection }) => ({ lastPathnameBySection: omit(lastPathnameBySection, [section]) })),
    forgetPage: (pathname) =>
      set(({ lastPathnameBySection }) => ({
        lastPathnameBySection: pickBy(lastPathnameBySection, (last) => last?.replace(/[?#].*/, "") !== pathname),
      })),
    reset: () => set({ lastPathnameBySection: {} }),
  }),
  persisted: ["lastPathnameBySection"],
  personal: ["lastPathnameBySection"],
  perTab: ["lastPathnameBySection"],
});
