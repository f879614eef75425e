/*
 * Holds the picker's life cycle as a pure state machine: idle leads to open, open to closing or
 * picking, and both of these back to idle once their animation reports its end. A ring that is
 * still closing can be opened again. An action that doesn't suit the current phase returns the
 * same state object, so React has nothing to redraw.
 */
import type { Point, ReactionRingLayout } from "./reaction-ring-layout";

export interface ReactionPickerState {
  phase: "idle" | "open" | "closing" | "picking";
  /** Raised by every phase change, so that an animation of an earlier phase can't end the current one. */
  cycle: number;
  layout: ReactionRingLayout | null;
  reactionAtOpen: string | null;
  isOpenedWithKeyboard: boolean;
  pickedReaction: string | null;
  isRemoval: boolean;
}

export type ReactionPickerAction =
  | { type: "open"; layout: ReactionRingLayout; currentReaction: string | null; isKeyboard: boolean }
  | { type: "close" }
  | { type: "move"; center: Point }
  | { type: "pick"; reaction: string }
  | { type: "animation_finished"; cycle: number };

export const IDLE_PICKER: ReactionPickerState = {
  phase: "idle",
  cycle: 0,
  layout: null,
  reactionAtOpen: null,
  isOpenedWithKeyboard: false,
  pickedReaction: null,
  isRemoval: false,
};

export function reactionPickerReducer(state: ReactionPickerState, action: ReactionPickerAction): ReactionPickerState {
  const { phase, layout } = state;
  // Counts on from the current state. Opening spreads IDLE_PICKER, whose cycle of 0 would let the
  // number of an old animation match again.
  const cycle = state.cycle + 1;
  switch (action.type) {
    case "open":
      if (phase !== "idle" && phase !== "closing") return state;
      return {
        ...IDLE_PICKER,
        phase: "open",
        cycle,
        layout: action.layout,
        reactionAtOpen: action.currentReaction,
        isOpenedWithKeyboard: action.isKeyboard,
      };
    case "close":
      return phase === "open" ? { ...state, phase: "closing", cycle } : state;
    case "move":
      // Leaves the cycle as it is, since following the trigger is not a new phase.
      return phase === "open" && layout ? { ...state, layout: { ...layout, center: action.center } } : state;
    case "pick": {
      if (phase !== "open") return state;
      const isRemoval = action.reaction === state.reactionAtOpen;
      return { ...state, phase: "picking", cycle, pickedReaction: action.reaction, isRemoval };
    }
    case "animation_finished": {
      // Open, close, open, close gives the cycles 1 to 4, so the end of the first collapse,
      // reported as 2, is ignored while 4 runs.
      const isCurrent = action.cycle === state.cycle && (phase === "closing" || phase === "picking");
      return isCurrent ? { ...state, phase: "idle", cycle, layout: null } : state;
    }
    default:
      return state;
  }
}
