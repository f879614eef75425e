/*
 * Measures a label and reports its width as `maxWidth` while hover or a key press has it expanded,
 * and 0 otherwise. The caller attaches `labelRef` and spreads `handlers`, which run the caller's
 * own handlers first.
 */
import { type FocusEvent, type KeyboardEvent, type MouseEvent, useLayoutEffect, useRef, useState } from "react";

interface Handlers {
  onMouseEnter?: (event: MouseEvent<HTMLElement>) => void;
  onMouseLeave?: (event: MouseEvent<HTMLElement>) => void;
  onBlur?: (event: FocusEvent<HTMLElement>) => void;
  onKeyUp?: (event: KeyboardEvent<HTMLElement>) => void;
}

/** A label that slides out beside its icon on hover. */
export function useAnimatedLabel(isAnimated: boolean, own: Handlers) {
  const labelRef = useRef<HTMLSpanElement>(null);
  const [width, setWidth] = useState(0);
  const [isExpanded, setIsExpanded] = useState(false);
  // Without a dependency list this measures after each render, so a changed label text is picked
  // up; setting an unchanged width ends the cycle. Rounding up, 41.2 to 42, keeps the last pixel
  // from being cut.
  useLayoutEffect(() => {
    if (isAnimated) setWidth(Math.ceil(labelRef.current?.getBoundingClientRect().width ?? 0));
  });

  const handlers: Handlers = {
    onMouseEnter(event) {
      own.onMouseEnter?.(event);
      setIsExpanded(true);
    },
    onMouseLeave(event) {
      own.onMouseLeave?.(event);
      setIsExpanded(false);
    },
    onBlur(event) {
      own.onBlur?.(event);
      setIsExpanded(false);
    },
    onKeyUp(event) {
      own.onKeyUp?.(event);
      // Focus alone doesn't expand the label; releasing Enter or Space does.
      if (event.key === "Enter" || event.key === " ") setIsExpanded(true);
      if (event.key === "Escape") setIsExpanded(false);
    },
  };
  return { labelRef, isExpanded, maxWidth: isExpanded ? width : 0, handlers: isAnimated ? handlers : own };
}
