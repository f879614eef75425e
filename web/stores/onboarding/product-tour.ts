/*
 * Holds the running product tour and its step, in memory only. Each action compares with the
 * current state first and skips an update that would change nothing, so repeated calls don't
 * notify subscribers.
 */
import { create } from "zustand";

export const ProductTourIds = { SampleChat: "sample-chat-tour", MigratedInbox: "migrated-inbox-tour" } as const;
export type ProductTourId = (typeof ProductTourIds)[keyof typeof ProductTourIds];

interface ProductTourStore {
  isVisible: boolean;
  currentStepIndex: number;
  activeTourId: ProductTourId | null;
  hasSeenTourInSession: boolean;
  /** A tour that is already visible keeps its step. */
  startTour: (tourId: ProductTourId, startIndex?: number) => void;
  stopTour: () => void;
  setCurrentStepIndex: (index: number) => void;
  markAsSeenInSession: () => void;
}

export const useProductTourStore = create<ProductTourStore>((set, get) => ({
  isVisible: false,
  currentStepIndex: 0,
  activeTourId: null,
  hasSeenTourInSession: false,
  startTour(activeTourId, currentStepIndex = 0) {
    if (get().activeTourId !== activeTourId) set({ isVisible: true, currentStepIndex, activeTourId });
  },
  // The id has to be cleared as well: `startTour` ignores the active tour's id, so the same tour
  // could not start again otherwise.
  stopTour() {
    if (get().isVisible) set({ isVisible: false, currentStepIndex: 0, activeTourId: null });
  },
  setCurrentStepIndex(currentStepIndex) {
    if (get().currentStepIndex !== currentStepIndex) set({ currentStepIndex });
  },
  markAsSeenInSession() {
    if (!get().hasSeenTourInSession) set({ hasSeenTourInSession: true });
  },
}));
