/*
 * Remembers how the agent left the ticket lists: layout, sorting, selection, scroll position and
 * the open ticket. Sorting and sessions are kept per view ID, the rest once for all views. The
 * session setters share `updateSession`, which merges one change into a view's entry and skips the
 * write when nothing differs.
 */
import { isEqual } from "es-toolkit";
import type { StateSnapshot } from "react-virtuoso";
import type { StateCreator } from "zustand/vanilla";
import { withEntry } from "@/foundation/records/with-entry";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";

export const TicketLayout = { Column: "column", Table: "table" } as const;
export type TicketLayout = (typeof TicketLayout)[keyof typeof TicketLayout];

/**
 * Both fields are required, so a stored sorting is complete and never half a choice.
 */
export type TicketSorting = Required<Pick<TicketFilters, "sortBy" | "order">>;

/** Where the agent left a view in this tab. */
export interface ViewSession {
  /** The query string. */
  filters?: string;
  scrollSnapshot?: StateSnapshot;
  openedTicketId?: string;
}

export interface ListState {
  ticketLayout: TicketLayout;
  ticketViewSorting: Record<string, TicketSorting>;
  viewSessionState: Record<string, ViewSession>;
  /** Where the agent left the table. `pathname` includes the query string. */
  lastTicketListScroll: { pathname: string; snapshot: StateSnapshot } | null;
  lastSelectedTicketIds: string[] | null;
  /**
   * The filters under which the selection was made. It is set and cleared together with
   * `lastSelectedTicketIds`, so that neither outlives the other.
   */
  lastSelectionContext: { filters: TicketFilters } | null;
  /** The full ID of the ticket that is open in the column layout. */
  currentlyDisplayedTicketId: string | null;
  /** The open ticket, once it no longer matches the list: it stays listed until the agent leaves it. */
  pinnedDelistedTicketId: string | null;

  setTicketLayout: (layout: TicketLayout) => void;
  setTicketViewSorting: (viewID: string, sorting: TicketSorting) => void;
  clearTicketViewSorting: (viewID: string) => void;
  setViewSessionFilters: (viewID: string, filters: string) => void;
  /**
   * `undefined` forgets the position but keeps the view's filters and opened ticket.
   */
  setViewSessionScrollSnapshot: (viewID: string, snapshot: StateSnapshot | undefined) => void;
  setViewSessionOpenedTicketId: (viewID: string, ticketID: string) => void;
  /** Does nothing when the view remembers another ticket by now. */
  clearViewSessionOpenedTicketId: (viewID: string, ticketID: string) => void;
  clearViewSessionState: () => void;
  setLastTicketListScroll: (scroll: ListState["lastTicketListScroll"]) => void;
  setLastSelectedTicketIds: (ids: string[] | null, context: ListState["lastSelectionContext"]) => void;
  clearLastSelectedTicketIds: () => void;
  setCurrentlyDisplayedTicketId: (ticketID: string | null) => void;
  setPinnedDelistedTicketId: (ticketID: string | null) => void;
}

export const createListState: StateCreator<ListState> = (set, get) => {
  // Merges field by field, so saving a scroll position leaves the filters alone: { filters: "q" }
  // plus { openedTicketId: "5" } gives both. A field passed as `undefined` overwrites the old
  // value, which is how single fields are cleared.
  function updateSession(viewID: string, change: ViewSession): void {
    const { viewSessionState } = get();
    const session = { ...viewSessionState[viewID], ...change };
    // The comparison is by content, since the merged session is a new object each time. Without
    // it, storing an equal snapshot or the same filters again would notify every subscriber.
    if (!isEqual(session, viewSessionState[viewID]))
      set({ viewSessionState: withEntry(viewSessionState, viewID, session) });
  }
  return {
    ticketLayout: TicketLayout.Column,
    ticketViewSorting: {},
    viewSessionState: {},
    lastTicketListScroll: null,
    lastSelectedTicketIds: null,
    lastSelectionContext: null,
    currentlyDisplayedTicketId: null,
    pinnedDelistedTicketId: null,

    setTicketLayout: (ticketLayout) => set({ ticketLayout }),
    setTicketViewSorting: (id, sorting) => set({ ticketViewSorting: withEntry(get().ticketViewSorting, id, sorting) }),
    // Removes only this view's sorting; the other views keep theirs.
    clearTicketViewSorting: (id) => set({ ticketViewSorting: withEntry(get().ticketViewSorting, id, undefined) }),
    setViewSessionFilters: (id, filters) => updateSession(id, { filters }),
    setViewSessionScrollSnapshot: (id, scrollSnapshot) => updateSession(id, { scrollSnapshot }),
    setViewSessionOpenedTicketId: (id, openedTicketId) => updateSession(id, { openedTicketId }),
    // The check protects a newer ticket from a late cleanup. If the view went from ticket "5" to
    // "8", a call for "5" finds "8" and leaves it in place.
    clearViewSessionOpenedTicketId(id, ticketID) {
      if (get().viewSessionState[id]?.openedTicketId === ticketID) updateSession(id, { openedTicketId: undefined });
    },
    // Drops the sessions of all views at once, but not their sorting.
    clearViewSessionState: () => set({ viewSessionState: {} }),
    setLastTicketListScroll: (lastTicketListScroll) => set({ lastTicketListScroll }),
    // Replaces both values in one update, so subscribers never see new IDs with the old filters.
    setLastSelectedTicketIds: (lastSelectedTicketIds, lastSelectionContext) =>
      set({ lastSelectedTicketIds, lastSelectionContext }),
    clearLastSelectedTicketIds: () => set({ lastSelectedTicketIds: null, lastSelectionContext: null }),
    setCurrentlyDisplayedTicketId: (currentlyDisplayedTicketId) => set({ currentlyDisplayedTicketId }),
    setPinnedDelistedTicketId: (pinnedDelistedTicketId) => set({ pinnedDelistedTicketId }),
  };
};
