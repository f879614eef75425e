/*
 * Starts with the given height, then follows the resize reports. The ref callback stays the same
 * between renders, so observing isn't restarted.
 */
import { useCallback, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

/** The height of an element's content. */
export function useHeightResizer(initialHeight = 0) {
  const [size, setSize] = useState(initialHeight);
  const handleResizeRef = useCallback(
    (element: Element | null) => sharedResizeObserver.observe(element, ({ height }) => setSize(height)),
    [],
  );
  return { size, handleResizeRef };
}
