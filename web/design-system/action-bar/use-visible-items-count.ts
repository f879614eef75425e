import { type RefObject, useLayoutEffect, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

interface VisibleItemsCountOptions {
  elementRef: RefObject<HTMLElement | null>;
  singleElementSize: number;
  /** Pixels kept free for the control that shows the rest. */
  extraSpacing: number;
  vertical?: boolean;
  itemsCount?: number;
  /** The count until the container is measured. */
  initialCount?: number;
}

/** How many items of one size fit into a container. */
export function useVisibleItemsCount({
  elementRef,
  singleElementSize,
  extraSpacing,
  vertical = false,
  itemsCount,
  initialCount = 0,
}: VisibleItemsCountOptions): number {
  const [visibleItemsCount, setVisibleItemsCount] = useState(initialCount);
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
