/*
 * Keeps the state of the reports navigation: which groups are unfolded, their order, who set that
 * order, and the entry opened last. Saved state passes through one restoring function, given to
 * the store as its merge step, which fills gaps from the defaults and starts over when it finds
 * groups of the earlier navigation. The order and its origin are written together, since the
 * origin decides whether the system may still reorder the groups.
 */
import { isEqual } from "es-toolkit";
import { createPersistedStore } from "@/stores/persist-store";

const DEFAULT_ORDER = [
  "main",
  "leads",
  "cases",
  "sales",
  "team_performance",
  "insights",
  "export_data",
  "saved_views",
] as const;

/** The groups of the reports navigation. */
export type ReportsNavigationSection = (typeof DEFAULT_ORDER)[number];

/**
 * The Set keeps the first of each duplicate, so this reads main, sales, leads, cases,
 * team_performance and so on, with each group once.
 */
export const SALES_FIRST_SECTIONS_ORDER = [...new Set<ReportsNavigationSection>(["main", "sales", ...DEFAULT_ORDER])];

/** The groups of an earlier navigation, whose stored state means nothing any more. */
const LEGACY_SECTIONS = ["chats", "engagement", "teammates", "customers", "tickets", "ecommerce"];

interface ReportsNavigationState {
  sectionsUnfoldState: Partial<Record<ReportsNavigationSection, boolean>>;
  sectionsOrder: ReportsNavigationSection[];
  /** Once the user has chosen an order, the system leaves it alone. */
  sectionsOrderChangedBy: "user" | "system" | null;
  /** The entry that was open last. Its section may stay folded when the user comes back to it. */
  lastEntry: string | null;
}

interface ReportsNavigationStore extends ReportsNavigationState {
  setSectionsUnfoldState: (state: ReportsNavigationState["sectionsUnfoldState"]) => void;
  setSectionsOrder: (order: ReportsNavigationSection[]) => void;
  applySystemSectionsOrder: (order: ReportsNavigationSection[]) => void;
  setLastEntry: (entry: string) => void;
}

const initialState: ReportsNavigationState = {
  sectionsUnfoldState: Object.fromEntries(DEFAULT_ORDER.map((section) => [section, section === "main"])),
  sectionsOrder: [...DEFAULT_ORDER],
  sectionsOrderChangedBy: null,
  lastEntry: null,
};

export function restoreReportsNavigation(saved: Partial<ReportsNavigationState>): ReportsNavigationState {
  const savedOrder = Array.isArray(saved.sectionsOrder) ? saved.sectionsOrder : [];
  if (savedOrder.some((section) => LEGACY_SECTIONS.includes(section))) return initialState;
  // Saved groups come first and missing ones follow in default order: ["sales"] becomes sales,
  // main, leads, cases and so on. A group added to the defaults later thus also reaches users with
  // a saved order. If no origin was saved, it is judged on this completed list, so ["main",
  // "leads"] counts as the default.
  const sectionsOrder = [...new Set([...savedOrder, ...DEFAULT_ORDER])];
  return {
    sectionsUnfoldState: saved.sectionsUnfoldState ?? initialState.sectionsUnfoldState,
    sectionsOrder,
    sectionsOrderChangedBy: saved.sectionsOrderChangedBy ?? (isEqual(sectionsOrder, DEFAULT_ORDER) ? null : "user"),
    lastEntry: saved.lastEntry ?? null,
  };
}

export const useReportsNavigationStore = createPersistedStore<ReportsNavigationStore>({
  name: "ReportsNavigation",
  create: (set) => ({
    ...initialState,
    setSectionsUnfoldState: (sectionsUnfoldState) => set({ sectionsUnfoldState }),
    setSectionsOrder: (sectionsOrder) => set({ sectionsOrder, sectionsOrderChangedBy: "user" }),
    applySystemSectionsOrder: (sectionsOrder) => set({ sectionsOrder, sectionsOrderChangedBy: "system" }),
    setLastEntry: (lastEntry) => set({ lastEntry }),
  }),
  persisted: ["sectionsUnfoldState", "sectionsOrder", "sectionsOrderChangedBy", "lastEntry"],
  merge: restoreReportsNavigation,
});
