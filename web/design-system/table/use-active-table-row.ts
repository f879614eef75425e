import { type RefObject, useCallback, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { isInsideFloatingActions } from "../floating-actions/is-inside-floating-actions";

export interface ActiveRow {
  element: HTMLElement;
  source: "hover" | "focus";
}

export interface ActiveRowHandlers {
  activate: (element: HTMLElement, source: ActiveRow["source"]) => void;
  /** Takes what the pointer or the focus went to. */
  deactivate: (target: EventTarget | null) => void;
  release: () => void;
}

interface ActiveTableRowOptions {
  enabled: boolean;
  containerRef: RefObject<HTMLElement | null>;
}

const ROW = "tr[data-row-id]";

const hasOpenMenu = (element: Element | null) => Boolean(element?.querySelector('[aria-expanded="true"]'));

/** Knows the row whose actions float beside it: the one that is pointed at, else the one that holds the focus. */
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

  // Marked by hand, so that no row is drawn anew while the pointer runs over them.
  useLayoutEffect(() => {
    if (!activeRow) return;
    const attribute = `data-actions-${activeRow.source}`;
    activeRow.element.setAttribute(attribute, "");
    return () => activeRow.element.removeAttribute(attribute);
  }, [activeRow]);

  return { activeRow, barRef, handlers };
}
