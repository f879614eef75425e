import { DEFAULT_SECTIONS_ORDER, type InboxSection, parseSectionsOrder } from "./inbox-sections-order";
import { createPersistedStore } from "./persist-store";

/** The areas of the inbox that keep their own filters. */
export type InboxSearchKey = "chatsArchive" | "aiAgentsSolved";
/** The areas of the inbox with a details column. */
export type DetailsColumnSection = "chats" | "tickets";

interface InboxNavigationStore {
  sectionsOrder: InboxSection[];
  /** An order of an earlier version, kept here until it has been saved on the server. */
  legacySectionsOrder: InboxSection[] | null;
  /** The groups that the agent left open. */
  sectionsUnfoldState: Partial<Record<InboxSection, boolean>>;
  /** The last list path of each area, with its query. */
  lastInboxSearchPath: Partial<Record<InboxSearchKey, string>>;
  lastTicketPathname: string | null;
  /** A section without an entry shows its details column as the window's width suggests. */
  detailsPanelExpanded: Partial<Record<DetailsColumnSection, boolean>>;

  setSectionsOrder: (order: InboxSection[]) => void;
  clearLegacySectionsOrder: () => void;
  setSectionsUnfoldState: (state: InboxNavigationStore["sectionsUnfoldState"]) => void;
  setLastInboxSearchPath: (key: InboxSearchKey, path: string) => void;
  clearInboxSearchPaths: () => void;
  setLastTicketPathname: (path: string) => void;
  setDetailsPanelExpanded: (section: DetailsColumnSection, isExpanded: boolean) => void;
  resetDetailsPanelExpanded: () => void;
}

export const useInboxNavigationStore = createPersistedStore<InboxNavigationStore>({
  name: "InboxNavigation",
  create: (set) => ({
    sectionsOrder: DEFAULT_SECTIONS_ORDER,
    legacySectionsOrder: null,
    sectionsUnfoldState: { chats: true, tickets: true },
    lastInboxSearchPath: {},
    lastTicketPathname: null,
    detailsPanelExpanded: {},

    setSectionsOrder: (sectionsOrder) => set({ sectionsOrder }),
    clearLegacySectionsOrder: () => set({ legacySectionsOrder: null }),
    setSectionsUnfoldState: (sectionsUnfoldState) => set({ sectionsUnfoldState }),
    setLastInboxSearchPath: (key, path) =>
      set((state) =>
        state.lastInboxSearchPath[key] === path
          ? state
          : { lastInboxSearchPath: { ...state.lastInboxSearchPath, [key]: path } },
      ),
    clearInboxSearchPaths: () => set({ lastInboxSearchPath: {} }),
    setLastTicketPathname: (lastTicketPathname) => set({ lastTicketPathname }),
    setDetailsPanelExpanded: (section, isExpanded) =>
      set(({ detailsPanelExpanded }) => ({
        detailsPanelExpanded: { ...detailsPanelExpanded, [section]: isExpanded },
      })),
    resetDetailsPanelExpanded: () => set({ detailsPanelExpanded: {} }),
  }),
  persisted: [
    "sectionsOrder",
    "legacySectionsOrder",
    "sectionsUnfoldState",
    "lastInboxSearchPath",
    "lastTicketPathname",
    "detailsPanelExpanded",
  ],
  personal: [
    "sectionsOrder",
    "legacySectionsOrder",
    "lastInboxSearchPath",
    "lastTicketPathname",
    "detailsPanelExpanded",
  ],
  merge: (saved) => ({
    ...saved,
    sectionsOrder: parseSectionsOrder(saved.sectionsOrder) ?? DEFAULT_SECTIONS_ORDER,
    legacySectionsOrder: parseSectionsOrder(saved.legacySectionsOrder),
  }),
});
