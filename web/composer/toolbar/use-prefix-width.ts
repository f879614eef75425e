import { useLayoutEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";

/** Measures the element in front of an editor's first line, so that the text can be indented by its width. */
export function usePrefixWidth(hasPrefix: boolean) {
  const prefixRef = useRef<HTMLDivElement>(null);
  const [width, setWidth] = useState(0);
  useLayoutEffect(() => {
    if (hasPrefix) return sharedResizeObserver.observe(prefixRef.current, (box) => setWidth(box.width));
  }, [hasPrefix]);
  return { prefixRef, prefixWidth: hasPrefix ? width : 0 };
}
