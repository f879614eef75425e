import type { CSSProperties } from "react";

export type PressMotion = (width: number, height: number) => CSSProperties;

const shrinkTo = (scale: string): CSSProperties => ({
  scale: `calc(1 - (1 - ${scale}) * var(--press-motion))`,
});

/** Shrinks every side by the same distance, so that wide and narrow content look equally pressed. */
export function defaultPressMotion(): PressMotion {
  return (width) =>
    shrinkTo(
      width > 0
        ? `max(var(--press-scale-min), 1 - 2 * var(--press-inset) / ${Math.round(width)})`
        : "var(--press-scale-default)",
    );
}
