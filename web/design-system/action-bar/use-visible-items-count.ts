import { type RefObject, useLayoutEffect, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

interface VisibleItemsCountOptions {
  elementRef: RefObject<HTMLElement | null>;
  singleElementSize: number;
  /** Pixels kept free for the control that shows the rest. */
  extraSpacing: number;
  vertical?: boolean;
  itemsCount?: number;
}

/** How many items of one size fit into a container; 0 until it is measured. */
export function useVisibleItemsCount({
  elementRef,
  singleElementSize,
  extraSpacing,
  vertical = false,
  itemsCount,
}: VisibleItemsCountOptions): number {
  const [visibleItemsCount, setVisibleItemsCount] = useState(0);
  useLayoutEffect(
    () =>
      sharedResizeObserver.observe(elementRef.current, ({ width, height }) => {
        const space = vertical ? height : width;
        const fitsAll = itemsCount !== undefined && Math.floor(space / singleElementSize) >= itemsCount;
        const count = fitsAll ? itemsCount : Math.floor((space - extraSpacing) / singleElementSize);
        setVisibleItemsCount(Math.max(0, count));
      }),
    [elementRef, singleElementSize, extraSpacing, vertical, itemsCount],
  );
  return visibleItemsCount;
}
