import { useEffect, useLayoutEffect, useMemo, useReducer, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { useFontLoads } from "@/design-system/measurement/use-font-loads";

/** The index of the first child beyond the last row, or -1. */
function findOverflow(container: HTMLElement, maxRows: number): number {
  let rows = 0;
  let rowTop = Number.NEGATIVE_INFINITY;
  return [...container.children].findIndex((child) => {
    const { offsetTop } = child as HTMLElement;
    if (offsetTop > rowTop) [rows, rowTop] = [rows + 1, offsetTop];
    return rows > maxRows;
  });
}

/** Cuts wrapping items to a number of rows, leaving room for the "+" tag that the caller renders after them. */
export function useRowLimitedItems<Item>(items: readonly Item[], maxRows: number) {
  const containerRef = useRef<HTMLDivElement>(null);
  const fontLoads = useFontLoads();
  const [resizes, countResize] = useReducer((count: number) => count + 1, 0);
  // A cut holds only for the layout in which it was measured.
  const layout = useMemo(() => ({ items, maxRows, fontLoads, resizes }), [items, maxRows, fontLoads, resizes]);
  const [measured, setMeasured] = useState<{ layout: object; cut: number }>();
  const cut = measured?.layout === layout ? measured.cut : undefined;

  useLayoutEffect(() => {
    const overflow = containerRef.current ? findOverflow(containerRef.current, layout.maxRows) : -1;
    if (overflow < 0 || cut === 0) return;
    setMeasured({ layout, cut: cut === undefined ? overflow : Math.min(overflow, cut - 1) });
  }, [layout, cut]);

  useEffect(() => {
    let lastWidth = containerRef.current?.clientWidth ?? 0;
    return sharedResizeObserver.observe(containerRef.current, ({ width }) => {
      if (Math.abs(width - lastWidth) <= 1) return;
      lastWidth = width;
      countResize();
    });
  }, []);

  return { containerRef, displayedItems: items.slice(0, cut), hiddenItems: items.slice(cut ?? items.length) };
}
