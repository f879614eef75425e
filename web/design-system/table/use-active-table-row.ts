/*
 * Decides which single row shows the floating actions, from pointer, focus and scroll events. The
 * handlers report what the pointer and focus do, effects cover enabling and scrolling, and all of
 * them end in one state. That state is mirrored onto the row's element as an attribute. An open
 * menu in the row or the bar holds the row against hovering, leaving and scrolling, but not
 * against `release`.
 */
import { debounce } from "es-toolkit";
import { type RefObject, useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { isInsideFloatingActions } from "../floating-actions/is-inside-floating-actions";

export interface ActiveRow {
  element: HTMLElement;
  source: "hover" | "focus";
}

export interface ActiveRowHandlers {
  activate: (element: HTMLElement, source: ActiveRow["source"]) => void;
  /** Takes the element that the pointer or focus moved to. */
  deactivate: (target: EventTarget | null) => void;
  release: () => void;
}

interface ActiveTableRowOptions {
  enabled: boolean;
  containerRef: RefObject<HTMLElement | null>;
  scroller: HTMLElement | null;
}

const ROW = "tr[data-row-id]";
const SCROLL_REST_DELAY = 150;

const hasOpenMenu = (element: Element | null) => Boolean(element?.querySelector('[aria-expanded="true"]'));

/** Tracks the row whose floating actions are shown: the hovered one, else the focused one. */
export function useActiveTableRow({ enabled, containerRef, scroller }: ActiveTableRowOptions) {
  const [stored, setActiveRow] = useState<ActiveRow | null>(null);
  // Derived during render, so disabling takes effect at once, before the effect below clears the
  // stored row.
  const activeRow = enabled ? stored : null;
  const barRef = useRef<HTMLDivElement>(null);
  const latest = useLatest(activeRow);
  const isScrolling = useRef(false);

  const findFocusedRow = useCallback((): ActiveRow | null => {
    const element = containerRef.current?.querySelector<HTMLElement>(`${ROW}:focus-within`);
    return element ? { element, source: "focus" } : null;
  }, [containerRef]);

  const findHoveredRow = useCallback((): ActiveRow | null => {
    const element = containerRef.current?.querySelector<HTMLElement>(`${ROW}:hover`);
    return element ? { element, source: "hover" } : null;
  }, [containerRef]);

  // Reads the DOM at the moment of the event, so a menu that opens or closes needs no state here.
  const isHeld = useCallback(
    () => hasOpenMenu(latest.current?.element ?? null) || hasOpenMenu(barRef.current),
    [latest],
  );

  const handlers = useMemo((): ActiveRowHandlers => {
    return {
      activate(element, source) {
        const isActive = latest.current?.element === element && latest.current.source === source;
        // The same row is stored again if its source changes, because scrolling treats hover and
        // focus differently. While scrolling, hover is ignored but focus still counts.
        if (!isActive && !isHeld() && !(isScrolling.current && source === "hover")) setActiveRow({ element, source });
      },
      deactivate(target) {
        const element = latest.current?.element;
        // Moving onto the bar must keep the row, or the bar would vanish before it could be
        // clicked.
        if (!element || isHeld() || isInsideFloatingActions(barRef.current, target)) return;
        if (target instanceof Node && element.contains(target)) return;
        // When the pointer leaves, the actions go back to the row that holds the focus, if there
        // is one.
        setActiveRow(findFocusedRow());
      },
      // Blurs first, since a row that kept the focus would be found again by `findFocusedRow` the
      // next time the pointer leaves a row.
      release() {
        const focused = document.activeElement;
        if (focused instanceof HTMLElement && (containerRef.current?.contains(focused) ?? false)) focused.blur();
        setActiveRow(null);
      },
    };
  }, [latest, containerRef, findFocusedRow, isHeld]);

  useLayoutEffect(() => {
    if (!enabled) return setActiveRow(null);
    // Enabling may happen with the pointer or focus already on a row, and no new event would
    // report that. Focus wins over hover here.
    setActiveRow((current) => current ?? findFocusedRow() ?? findHoveredRow());
  }, [enabled, findFocusedRow, findHoveredRow]);

  // The bar doesn't chase the rows that pass under the pointer. A focused row keeps it, because Tab scrolls too.
  useEffect(() => {
    if (!enabled || !scroller) return;
    // Runs once no scroll event has come for 150 ms. The pointer may now rest on another row
    // without having moved, so the hovered row is looked up.
    const rest = debounce(() => {
      isScrolling.current = false;
      setActiveRow((current) => current ?? findHoveredRow());
    }, SCROLL_REST_DELAY);
    function onScroll(): void {
      isScrolling.current = true;
      if (latest.current?.source === "hover" && !isHeld()) setActiveRow(null);
      rest();
    }
    scroller.addEventListener("scroll", onScroll, { passive: true });
    return () => {
      scroller.removeEventListener("scroll", onScroll);
      rest.cancel();
      // The cancelled timer can no longer reset this, and a flag left on would keep hover ignored.
      isScrolling.current = false;
    };
  }, [enabled, scroller, latest, isHeld, findHoveredRow]);

  // Set through the DOM, so that hovering re-renders no row.
  useLayoutEffect(() => {
    if (!activeRow) return;
    // The name includes the source, `data-actions-hover` or `data-actions-focus`. The cleanup
    // removes the old attribute before the next is set, so one row at most carries one.
    const attribute = `data-actions-${activeRow.source}`;
    activeRow.element.setAttribute(attribute, "");
    return () => activeRow.element.removeAttribute(attribute);
  }, [activeRow]);

  return { activeRow, barRef, handlers };
}
