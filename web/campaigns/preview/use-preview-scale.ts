import { useCallback, useLayoutEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";

interface Size {
  width: number;
  height: number;
}

/** The factor, at most 1, at which a preview fits its container or, without one, the maximum height. */
function getPreviewScale(preview: Size, maxHeight: number, container?: Size): number {
  if (container && preview.width > 0 && preview.height > 0) {
    return Math.min(1, container.width / preview.width, container.height / preview.height);
  }
  return preview.height > maxHeight ? maxHeight / preview.height : 1;
}

/** `wrapperRef` goes on the preview at its natural size, `containerRef` on the element that it must fit. */
export function usePreviewScale(maxHeight: number, fitsContainer = false) {
  const wrapperRef = useRef<HTMLDivElement>(null);
  const containerRef = useRef<HTMLDivElement>(null);
  const [scale, setScale] = useState(1);

  const updateScale = useCallback(() => {
    const [wrapper, container] = [wrapperRef.current, fitsContainer ? containerRef.current : null];
    if (!wrapper) return;
    const room = container ? { width: container.clientWidth, height: container.clientHeight } : undefined;
    setScale(getPreviewScale({ width: wrapper.offsetWidth, height: wrapper.offsetHeight }, maxHeight, room));
  }, [maxHeight, fitsContainer]);

  // Observing the two elements also covers every window resize that matters.
  useLayoutEffect(() => {
    updateScale();
    const observed = [wrapperRef.current, fitsContainer ? containerRef.current : null];
    const subscriptions = observed.map((element) => sharedResizeObserver.observe(element, updateScale));
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [updateScale, fitsContainer]);

  return { wrapperRef, containerRef, scale, updateScale };
}
