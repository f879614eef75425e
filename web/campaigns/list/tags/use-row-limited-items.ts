import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";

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
  const [measured, setMeasured] = useState<{ items: readonly Item[]; maxRows: number; cut?: number }>({
    items,
    maxRows,
  });
  const cut = measured.items === items && measured.maxRows === maxRows ? measured.cut : undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `measured` asks for a new measurement.
  useLayoutEffect(() => {
    const overflow = containerRef.current ? findOverflow(containerRef.current, maxRows) : -1;
    if (overflow < 0 || cut === 0) return;
    setMeasured({ items, maxRows, cut: cut === undefined ? overflow : Math.min(overflow, cut - 1) });
  }, [items, maxRows, cut, measured]);

  useEffect(() => {
    let lastWidth = containerRef.current?.clientWidth ?? 0;
    return sharedResizeObserver.observe(containerRef.current, ({ width }) => {
      if (Math.abs(width - lastWidth) <= 1) return;
      lastWidth = width;
      setMeasured((last) => ({ ...last, cut: undefined }));
    });
  }, []);

  return { containerRef, displayedItems: items.slice(0, cut), hiddenItems: items.slice(cut ?? items.length) };
}
