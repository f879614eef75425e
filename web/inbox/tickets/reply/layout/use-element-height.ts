import { useCallback, useRef, useState } from "react";
import { observeElementResize } from "@/design-system/floating/shared-resize-observer";

/**
 * React calls the ref with null on unmount, which ends the observation. The observer also takes the first measurement:
 * in the ref, that would force a layout and a second render before the first paint.
 */
function useMeasurement(measure: (element: HTMLElement) => number) {
  const [value, setValue] = useState(0);
  const unobserve = useRef<() => void>(undefined);
  const ref = useCallback(
    (element: HTMLElement | null) => {
      const update = () => setValue(element ? measure(element) : 0);
      unobserve.current = observeElementResize(unobserve.current, element, update);
      if (!element) update();
    },
    [measure],
  );
  return [ref, value] as const;
}

const getHeight = (element: HTMLElement) => element.offsetHeight;
const getMinHeight = (element: HTMLElement) => Number.parseFloat(getComputedStyle(element).minHeight) || 0;

export function useElementHeight() {
  const [ref, height] = useMeasurement(getHeight);
  return { ref, height };
}

export function useElementMinHeight() {
  const [ref, minHeight] = useMeasurement(getMinHeight);
  return { ref, minHeight };
}
