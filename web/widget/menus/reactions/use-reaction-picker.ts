/*
 * Drives the reaction ring: it measures the trigger, has the layout computed, and turns clicks,
 * keys and scrolling into reducer actions. A change of phase raises the state's cycle, which
 * starts the matching animation; when a closing or picking animation ends, its cycle is sent back
 * so that the reducer can return to idle. The menu has to render its bubbles as buttons in the
 * order of REACTIONS, since the two are matched by index.
 */
import { useTheme } from "@emotion/react";
import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useReducer, useRef } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { useInputModality } from "../../elements/behavior/use-input-modality";
import { measureIn, useLayers } from "../../elements/LayerRoots";
import { REACTIONS } from "./ReactionMenu";
import { collapseBubbles, flyPickedBubble, playReactionLanding, revealBubbles } from "./reaction-animations";
import { IDLE_PICKER, reactionPickerReducer } from "./reaction-picker-reducer";
import { computeReactionRingLayout } from "./reaction-ring-layout";

const EDGE_MARGIN = 6;
const STEP_BY_KEY: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

function centerOf(layer: HTMLElement, element: Element) {
  const { x, y, width, height } = measureIn(layer, element);
  return { x: x + width / 2, y: y + height / 2 };
}

/** Opens the ring around its trigger and plays each phase's animation. `onPick` gets null for a removal. */
export function useReactionPicker(currentReaction: string | null, onPick: (reaction: string | null) => void) {
  const { portal } = useLayers();
  const getModality = useInputModality();
  const easing = useTheme().easings.spring3;
  const [state, dispatch] = useReducer(reactionPickerReducer, IDLE_PICKER);
  const triggerRef = useRef<HTMLButtonElement>(null);
  const menuRef = useRef<HTMLDivElement>(null);
  const isOpen = state.phase === "open";
  const listBubbles = () => [...(menuRef.current?.querySelectorAll("button") ?? [])];

  // Reads the latest state when it is called, while `cycle` stays the one it was started for, even
  // after an await.
  const playPhase = useEffectEvent(async (cycle: number) => {
    const { phase, layout, pickedReaction, reactionAtOpen } = state;
    const items = listBubbles();
    // Idle has no layout, so the cycle raised by the end of an animation plays nothing and the
    // chain stops.
    if (!layout) return;
    if (phase === "open") {
      revealBubbles(items, layout);
      // A reaction that isn't in the list gives -1, which becomes the first bubble.
      const first = items[Math.max(0, REACTIONS.indexOf(reactionAtOpen ?? ""))];
      (state.isOpenedWithKeyboard ? first : menuRef.current)?.focus({ preventScroll: true });
      return;
    }
    if (phase === "picking" && !state.isRemoval) {
      await flyPickedBubble({
        items,
        layout,
        pickedIndex: REACTIONS.indexOf(pickedReaction ?? ""),
        target: { x: 0, y: 0 },
      });
      const trigger = triggerRef.current;
      if (trigger) playReactionLanding({ trigger, emoji: trigger.firstElementChild, easing });
    } else await collapseBubbles(items, layout);
    dispatch({ type: "animation_finished", cycle });
  });
  // Depends on the cycle alone, so that a `move` doesn't replay an animation. `void` keeps the
  // promise from being returned as a cleanup.
  useLayoutEffect(() => void playPhase(state.cycle), [state.cycle]);

  useClickOutside([menuRef, triggerRef], () => dispatch({ type: "close" }), isOpen);
  useEffect(() => {
    if (!isOpen || !portal) return;
    const follow = () => triggerRef.current && dispatch({ type: "move", center: centerOf(portal, triggerRef.current) });
    // Scroll events of inner elements don't bubble, but the capture phase sees them. Removal needs
    // the same flag to find the listener.
    document.addEventListener("scroll", follow, true);
    return () => document.removeEventListener("scroll", follow, true);
  }, [isOpen, portal]);

  return {
    state,
    triggerRef,
    menuRef,
    toggle() {
      // Also taken when the portal or the trigger is missing, which is harmless: the reducer
      // ignores a close unless the ring is open.
      if (isOpen || !portal || !triggerRef.current) return dispatch({ type: "close" });
      const bounds = {
        left: EDGE_MARGIN,
        top: EDGE_MARGIN,
        right: portal.offsetWidth - EDGE_MARGIN,
        bottom: portal.offsetHeight - EDGE_MARGIN,
      };
      const layout = computeReactionRingLayout(centerOf(portal, triggerRef.current), bounds, REACTIONS.length);
      dispatch({ type: "open", layout, currentReaction, isKeyboard: getModality() !== "click" });
    },
    pick(reaction: string) {
      if (!isOpen) return;
      dispatch({ type: "pick", reaction });
      triggerRef.current?.focus({ preventScroll: true });
      // The same comparison as the reducer's `isRemoval`. It uses the reaction at opening, so a
      // change of `currentReaction` in the meantime doesn't turn a pick into a removal.
      onPick(reaction === state.reactionAtOpen ? null : reaction);
    },
    onKeyDown(event: KeyboardEvent) {
      const step = STEP_BY_KEY[event.key];
      // Other keys, Enter and Space among them, keep their normal effect on the focused button.
      if (!step && event.key !== "Escape" && event.key !== "Tab") return;
      event.preventDefault();
      event.stopPropagation();
      if (step) {
        const items = listBubbles();
        // Wraps at both ends: with six bubbles, 5 + 1 gives 0, and 0 - 1 gives -1, which `at`
        // reads as the last one.
        items.at((items.findIndex((item) => item.matches(":focus")) + step) % items.length)?.focus();
      } else {
        dispatch({ type: "close" });
        triggerRef.current?.focus();
      }
    },
  };
}
