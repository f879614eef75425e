/*
 * Keeps the layout of the cards by area, and the auto-expansion of each card by its id alone, in
 * one persisted store. Layout changes go through changeArea. Auto-expansion changes go through
 * changeExpansion, which passes the card's state to the functions of auto-expansion and stores
 * what they return.
 */
import { type AutoExpansionState, markTriggersSeen, recordTriggers } from "./auto-expansion";
import { createPersistedStore } from "./persist-store";

const AREAS = ["tickets", "chats", "customers", "traffic"] as const;
export type DetailPanelsArea = (typeof AREAS)[number];

export interface PanelAreaState {
  /** Card ids, as the agent has dragged them. */
  order: string[];
  /**
   * A card has no entry until setPanelState is first called for it.
   */
  states: Record<string, { isOpen: boolean }>;
}

interface DetailPanelsStore {
  panels: Record<DetailPanelsArea, PanelAreaState>;
  /** By card id. */
  autoExpansions: Record<string, AutoExpansionState>;
  setOrder: (area: DetailPanelsArea, order: string[]) => void;
  setPanelState: (area: DetailPanelsArea, cardId: string, isOpen: boolean) => void;
  recordTriggers: (cardId: string, conversation: string, triggers: string[], opensOnFirstView?: boolean) => void;
  markTriggersSeen: (cardId: string, conversation: string, triggers: string[]) => void;
}

/**
 * Shared by all areas as their starting value, so a change must build a new object and never write
 * into this one.
 */
const EMPTY_AREA: PanelAreaState = { order: [], states: {} };

/** The cards of the details columns: their order, and which are expanded or auto-expanded. */
export const useDetailPanelsStore = createPersistedStore<DetailPanelsStore>({
  name: "DetailPanels",
  create: (set) => {
    function changeArea(area: DetailPanelsArea, change: (state: PanelAreaState) => PanelAreaState): void {
      // Without this check, setPanelState would fail on an unknown area, reading states of
      // undefined.
      if (!AREAS.includes(area)) return;
      set(({ panels }) => ({ panels: { ...panels, [area]: change(panels[area]) } }));
    }

    function changeExpansion(cardId: string, change: (state?: AutoExpansionState) => AutoExpansionState): void {
      set((state) => {
        // Undefined for a card without an entry; the default parameters of auto-expansion then
        // supply an empty state.
        const previous = state.autoExpansions[cardId];
        const next = change(previous);
        // Returning the state itself when the card's object is unchanged avoids a needless update.
        return next === previous ? state : { autoExpansions: { ...state.autoExpansions, [cardId]: next } };
      });
    }

    return {
      panels: { tickets: EMPTY_AREA, chats: EMPTY_AREA, customers: EMPTY_AREA, traffic: EMPTY_AREA },
      autoExpansions: {},
      setOrder: (area, order) => changeArea(area, (state) => ({ ...state, order })),
      setPanelState: (area, cardId, isOpen) =>
        changeArea(area, (state) => ({ ...state, states: { ...state.states, [cardId]: { isOpen } } })),
      recordTriggers: (cardId, conversation, triggers, opensOnFirstView) =>
        changeExpansion(cardId, (state) => recordTriggers(state, conversation, triggers, opensOnFirstView)),
      markTriggersSeen: (cardId, conversation, triggers) =>
        changeExpansion(cardId, (state) => markTriggersSeen(state, conversation, triggers)),
    };
  },
  persisted: ["panels", "autoExpansions"],
  entryDepth: { panels: 2 },
  // Saved areas win, and an area missing from the saved data keeps its empty default: if only
  // chats was saved, the other three still exist and can be changed.
  merge: (saved, defaults) => ({ ...saved, panels: { ...defaults.panels, ...saved.panels } }),
});
