/*
 * Holds the state that the palette's field, rows and dialog share. A new search, clearing it, and
 * opening or closing the palette all start from the same empty search, so neither a selection nor
 * a pending Enter outlives the text it belonged to. Only the recent searches are persisted, and
 * old ones are dropped when they are read back.
 */
import { MS_PER_WEEK } from "@/foundation/format/milliseconds";
import { createPersistedStore } from "@/stores/persist-store";

const MAX_RECENT_SEARCHES = 3;

export interface RecentSearch {
  /**
   * Trimmed and not empty, and found once at most among those added here.
   */
  phrase: string;
  /** Milliseconds since the epoch. */
  savedAt: number;
}

interface CommandPaletteStore {
  searchValue: string;
  /**
   * Counts from 0, the value that each new search starts with.
   */
  selectedItemIndex: number;
  /** Whether the user has selected a row since the last search. */
  isPicked: boolean;
  visible: boolean;
  isLoading: boolean;
  /** The search that the rows answer. They follow `searchValue` once all of its results are there. */
  answeredValue: string;
  /** Enter was pressed before the rows answered the search, and will open the first one that does. */
  isEnterPending: boolean;
  /**
   * When empty, the field shows its own default text.
   */
  placeholder: string;
  /** Newest first. */
  recentSearches: RecentSearch[];
  setSearchValue: (text: string) => void;
  clearSearchValue: () => void;
  setSelectedItemIndex: (index: number) => void;
  setIsPicked: (isPicked: boolean) => void;
  setVisible: (visible: boolean) => void;
  setIsLoading: (isLoading: boolean) => void;
  setAnsweredValue: (text: string) => void;
  setIsEnterPending: (isPending: boolean) => void;
  setPlaceholder: (text: string) => void;
  addRecentSearch: (phrase: string) => void;
  removeRecentSearch: (phrase: string) => void;
}

/**
 * Leaves `isLoading` and `answeredValue` out, so a reset alone doesn't change them.
 */
const EMPTY_SEARCH = { searchValue: "", selectedItemIndex: 0, isPicked: false, isEnterPending: false };

export const useCommandPaletteStore = createPersistedStore<CommandPaletteStore>({
  name: "CommandPalette",
  create: (set) => ({
    ...EMPTY_SEARCH,
    visible: false,
    isLoading: false,
    answeredValue: "",
    placeholder: "",
    recentSearches: [],
    // The new text comes after the spread, which would otherwise empty it. Text of only spaces is
    // stored but doesn't count as loading.
    setSearchValue: (searchValue) => set({ ...EMPTY_SEARCH, searchValue, isLoading: searchValue.trim().length > 0 }),
    clearSearchValue: () => set(EMPTY_SEARCH),
    setSelectedItemIndex: (selectedItemIndex) => set({ selectedItemIndex }),
    setIsPicked: (isPicked) => set({ isPicked }),
    setVisible: (visible) => set({ visible, ...EMPTY_SEARCH }),
    setIsLoading: (isLoading) => set({ isLoading }),
    setAnsweredValue: (answeredValue) => set({ answeredValue }),
    setIsEnterPending: (isEnterPending) => set({ isEnterPending }),
    setPlaceholder: (placeholder) => set({ placeholder }),
    // A repeated phrase is taken out of its old place and put first with a new time, so it doesn't
    // use up two of the places.
    addRecentSearch(text) {
      const phrase = text.trim();
      if (!phrase) return;
      set(({ recentSearches }) => ({
        recentSearches: [
          { phrase, savedAt: Date.now() },
          ...recentSearches.filter((search) => search.phrase !== phrase),
        ].slice(0, MAX_RECENT_SEARCHES),
      }));
    },
    removeRecentSearch: (phrase) =>
      set(({ recentSearches }) => ({ recentSearches: recentSearches.filter((search) => search.phrase !== phrase) })),
  }),
  persisted: ["recentSearches"],
  personal: ["recentSearches"],
  // The default covers stored data without a list. A search saved 6 days ago stays and one from 8
  // days ago goes.
  merge: ({ recentSearches = [] }) => ({
    recentSearches: recentSearches.filter(({ savedAt }) => Date.now() - savedAt < MS_PER_WEEK),
  }),
});
