/*
 * Gathers the reasons for showing an item's bar into one value, the anchor, which is null while
 * the bar should be hidden. The reasons are keepOpen, the pointer and focus, and any one is
 * enough. Pointer exits and focus are both judged by belongs, which treats the item, its anchor,
 * the bar and the overflow menu as one area. For a bar in a portal this depends on barRef, since
 * the item doesn't contain it in the DOM.
 */
import type { Placement } from "@floating-ui/react";
import { type MouseEvent, useCallback, useEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useFocusWithin } from "../interaction/use-focus-within";
import { isInsideFloatingActions } from "./is-inside-floating-actions";

interface UseFloatingActionsOptions {
  keepOpen?: boolean;
  placement?: Placement;
}

const CLOSE_DELAY = 150;

/** Stays on for a frame after `keepOpen` ends, while focus finds its new place. */
function useLatch(keepOpen: boolean): boolean {
  const [isHeld, setIsHeld] = useState(keepOpen);
  useEffect(() => {
    if (keepOpen) return setIsHeld(true);
    // If keepOpen returns before the frame, the cleanup cancels this, so the latch doesn't drop in
    // between.
    const frame = requestAnimationFrame(() => setIsHeld(false));
    return () => cancelAnimationFrame(frame);
  }, [keepOpen]);
  // Including keepOpen itself shows the bar in the same render, without waiting for the effect.
  return keepOpen || isHeld;
}

/** Decides when an item shows its bar of actions. */
export function useFloatingActions({ keepOpen = false, placement = "right" }: UseFloatingActionsOptions = {}) {
  const [item, setItem] = useState<HTMLElement | null>(null);
  const [anchorElement, setAnchorElement] = useState<HTMLElement | null>(null);
  const [bar, setBar] = useState<HTMLDivElement | null>(null);
  const [isPointerOver, setIsPointerOver] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isKept = useLatch(keepOpen);
  // Read through latest.current, so that the callbacks below don't have to change with each
  // element or placement.
  const latest = useLatest({ item, anchorElement, bar, placement });

  const stay = useCallback(() => {
    // Without this, a close that is still pending would hide the bar under a pointer that has come
    // back.
    clearTimeout(timer.current);
    setIsPointerOver(true);
  }, []);
  const belongs = useCallback(
    (target: EventTarget | null) => {
      const { item, anchorElement, bar } = latest.current;
      // A null target, as when the pointer leaves the window, fails both checks and counts as
      // outside.
      if (target instanceof Node && (item?.contains(target) || anchorElement?.contains(target))) return true;
      return isInsideFloatingActions(bar, target);
    },
    [latest],
  );
  const onPointerExit = useCallback(
    (target: EventTarget | null) => {
      if (belongs(target)) return;
      clearTimeout(timer.current);
      // At "right" the bar lies over its item by default, with no gap to cross, so the exit takes
      // effect at once.
      if (latest.current.placement === "right") return setIsPointerOver(false);
      timer.current = setTimeout(() => setIsPointerOver(false), CLOSE_DELAY);
    },
    [belongs, latest],
  );
  useEffect(() => () => clearTimeout(timer.current), []);

  useEffect(() => {
    if (!bar) return;
    // Moving from the bar to its item or menu also fires mouseleave; onPointerExit ignores it
    // because the new target still belongs.
    const leave = (event: globalThis.MouseEvent) => onPointerExit(event.relatedTarget);
    bar.addEventListener("mouseenter", stay);
    bar.addEventListener("mouseleave", leave);
    return () => {
      bar.removeEventListener("mouseenter", stay);
      bar.removeEventListener("mouseleave", leave);
    };
  }, [bar, stay, onPointerExit]);

  const { isFocusWithin, focusHandlers } = useFocusWithin(belongs, "*");
  const isShown = isKept || isPointerOver || isFocusWithin;
  return {
    anchor: isShown ? (anchorElement ?? item) : null,
    barRef: setBar,
    itemProps: {
      ref: setItem,
      ...focusHandlers,
      onMouseEnter: stay,
      onMouseMove: stay,
      onMouseLeave: (event: MouseEvent) => onPointerExit(event.relatedTarget),
      "data-actions-active": bar ? "" : undefined,
    },
    anchorProps: { ref: setAnchorElement, tabIndex: 0, onFocus: focusHandlers.onFocus },
    onPointerExit,
  };
}
