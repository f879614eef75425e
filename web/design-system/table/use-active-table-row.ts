import { type RefObject, useCallback, useLayoutEffect, useMemo, useRef, useState } from "react";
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
}

const ROW = "tr[data-row-id]";

const hasOpenMenu = (element: Element | null) => Boolean(element?.querySelector('[aria-expanded="true"]'));

/** Tracks the row whose floating actions are shown: the hovered one, else the focused one. */
export function useActiveTableRow({ enabled, containerRef }: ActiveTableRowOptions) {
  const [stored, setActiveRow] = useState<ActiveRow | null>(null);
  const activeRow = enabled ? stored : null;
  const barRef = useRef<HTMLDivElement>(null);
  const latest = useLatest(activeRow);

  const findFocusedRow = useCallback((): ActiveRow | null => {
    const element = containerRef.current?.querySelector<HTMLElement>(`${ROW}:focus-within`);
    return element ? { element, source: "focus" } : null;
  }, [containerRef]);

  const handlers = useMemo((): ActiveRowHandlers => {
    const isHeld = () => hasOpenMenu(latest.current?.element ?? null) || hasOpenMenu(barRef.current);
    return {
      activate(element, source) {
        if (!isHeld()) setActiveRow({ element, source });
      },
      deactivate(target) {
        const element = latest.current?.element;
        if (!element || isHeld() || isInsideFloatingActions(barRef.current, target)) return;
        if (target instanceof Node && element.contains(target)) return;
        setActiveRow(findFocusedRow());
      },
      release() {
        const focused = document.activeElement;
        if (focused instanceof HTMLElement && (containerRef.current?.contains(focused) ?? false)) focused.blur();
        setActiveRow(null);
      },
    };
  }, [latest, containerRef, findFocusedRow]);

  useLayoutEffect(() => {
    if (!enabled) return setActiveRow(null);
    const hovered = containerRef.current?.querySelector<HTMLElement>(`${ROW}:hover`);
    setActiveRow((current) => current ?? findFocusedRow() ?? (hovered ? { element: hovered, source: "hover" } : null));
  }, [enabled, containerRef, findFocusedRow]);

  // Set through the DOM, so that hovering re-renders no row.
  useLayoutEffect(() => {
    if (!activeRow) return;
    const attribute = `data-actions-${activeRow.source}`;
    activeRow.element.setAttribute(attribute, "");
    return () => activeRow.element.removeAttribute(attribute);
  }, [activeRow]);

  return { activeRow, barRef, handlers };
}
