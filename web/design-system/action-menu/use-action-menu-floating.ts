/*
 * Positions a menu's list with Floating UI and decides what opens and closes it. A root menu
 * toggles on click, while a submenu opens on hover or click. The space measured during positioning
 * is kept in state and returned as the maximum height. The returned prop getters have to be
 * applied to the trigger and the list for the interactions to work.
 */
import {
  autoUpdate,
  type FlipOptions,
  flip,
  offset,
  type Placement,
  safePolygon,
  shift,
  size,
  useClick,
  useDismiss,
  useFloating,
  useFloatingNodeId,
  useHover,
  useInteractions,
  useTransitionStyles,
} from "@floating-ui/react";
import { useLayoutEffect, useState } from "react";
import { flushSync } from "react-dom";
import { DurationToken } from "../tokens/design-tokens";
import { useMilliseconds } from "../tokens/use-milliseconds";
import type { ChangeRequest } from "./use-action-menu-state";

interface ActionMenuFloatingOptions {
  placement?: Placement;
  flipOptions?: FlipOptions;
  floatingStrategy?: "absolute" | "fixed";
  listFullWidth?: boolean;
  isOpen: boolean;
  isSubmenu: boolean;
  openedViaHover: boolean;
  onOpenChange: ChangeRequest;
}

const GAP = 4;
const WINDOW_MARGIN = 8;
const SUBMENU_DELAY = 100;
const CLOSE_DELAY = 200;

/**
 * Where the list starts its slide, by the side it is on. Below the trigger it starts 10px higher
 * and moves down, away from the trigger.
 */
const START = {
  bottom: "0 -10px",
  top: "0 10px",
  left: "10px 0",
  right: "-10px 0",
};

export function useActionMenuFloating({
  placement,
  flipOptions,
  floatingStrategy = "absolute",
  listFullWidth = false,
  isOpen,
  isSubmenu,
  openedViaHover,
  onOpenChange,
}: ActionMenuFloatingOptions) {
  const nodeId = useFloatingNodeId();
  const [maxHeight, setMaxHeight] = useState<number>();
  const { refs, context, floatingStyles, update } = useFloating({
    nodeId,
    open: isOpen,
    onOpenChange,
    placement: placement ?? (isSubmenu ? "right-start" : "bottom-start"),
    strategy: floatingStrategy,
    middleware: [
      offset(GAP),
      flip({ padding: WINDOW_MARGIN, ...flipOptions }),
      // Where neither side has room, as on a phone, a submenu covers its parent instead of leaving the window.
      isSubmenu && shift({ mainAxis: false, crossAxis: true, padding: WINDOW_MARGIN }),
      size({
        padding: WINDOW_MARGIN,
        // In a window 800px high, a list that stays below a trigger ending at 600 starts at 604
        // and must end by 792, which leaves 188. A negative height would be invalid CSS, hence the
        // lower bound of 0.
        apply({ availableHeight, rects, elements }) {
          // Synchronous, so that the list is never painted taller than the available space.
          flushSync(() => setMaxHeight(Math.max(0, availableHeight)));
          if (listFullWidth)
            Object.assign(elements.floating.style, { width: `${rects.reference.width}px`, maxWidth: "none" });
        },
      }),
    ],
    whileElementsMounted: autoUpdate,
  });
  // Opened again while it closes, the list is still there, and nothing else would place it.
  useLayoutEffect(() => {
    if (isOpen) update();
  }, [isOpen, update]);

  // A click on an open submenu's item does nothing, so it can't close what hovering has just
  // opened. safePolygon keeps the submenu open while the pointer crosses towards it. Escape closes
  // one level at a time, except that a submenu opened on hover lets its parent close as well; a
  // press outside closes them all.
  const interactions = useInteractions([
    useClick(context, { enabled: !isSubmenu || !isOpen, toggle: !isSubmenu }),
    useHover(context, {
      enabled: isSubmenu,
      // Nobody points at an item that appears under a resting pointer.
      move: false,
      restMs: SUBMENU_DELAY,
      delay: { open: 0, close: CLOSE_DELAY },
      handleClose: safePolygon(),
    }),
    useDismiss(context, { enabled: isOpen, bubbles: { escapeKey: isSubmenu && openedViaHover, outsidePress: true } }),
  ]);
  const { isMounted, styles: transitionStyles } = useTransitionStyles(context, {
    // The side is the one in use after flipping, so a list moved above its trigger slides up
    // instead of down.
    initial: ({ side }) => ({ opacity: 0, translate: START[side] }),
    open: { opacity: 1, translate: "0 0" },
    duration: useMilliseconds(DurationToken.Fast1),
  });
  return { nodeId, refs, context, floatingStyles, maxHeight, isMounted, transitionStyles, ...interactions };
}
