import { type CSSProperties, useCallback, useLayoutEffect, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

interface MeasureOptions {
  /** Pixels, 60 when absent. */
  minWidth?: number;
  /** Pixels beside the text, 4 when absent. */
  widthPadding?: number;
}

/** For the hidden element beside the input that the text is measured in. */
export const measureElementStyle: CSSProperties = {
  position: "absolute",
  height: 0,
  overflow: "hidden",
  visibility: "hidden",
  whiteSpace: "pre",
  font: "inherit",
  letterSpacing: "inherit",
};

const toPixels = (value: number | undefined, fallback: number) =>
  value === undefined || !Number.isFinite(value) ? fallback : Math.max(0, value);

/** The width that a text, or else the placeholder, takes. */
export function useMeasuredInputWidth(
  value: string,
  placeholder = "",
  { minWidth, widthPadding }: MeasureOptions = {},
) {
  const [element, measureRef] = useState<HTMLElement | null>(null);
  const [inputWidth, setInputWidth] = useState(0);
  const text = value || placeholder;
  const smallest = toPixels(minWidth, 60);
  const padding = toPixels(widthPadding, 4);

  const measure = useCallback(() => {
    if (element) setInputWidth(Math.max(element.getBoundingClientRect().width + padding, smallest));
  }, [element, padding, smallest]);
  useLayoutEffect(() => {
    if (element) element.textContent = text;
    measure();
  }, [element, text, measure]);
  // A font that arrives later changes the width too.
  useLayoutEffect(() => sharedResizeObserver.observe(element, measure), [element, measure]);
  return { inputWidth, measureRef };
}
