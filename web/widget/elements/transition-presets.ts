/*
 * Builds enter and exit styles for `CSSTransition` from a hidden and a shown state.
 */
import type { CSSObject, Theme } from "@emotion/react";

type Easing = keyof Theme["easings"];

/** The rules for the class names of a `CSSTransition` without a `classNames` prefix. */
function phases(hidden: CSSObject, shown: CSSObject, transition: string): CSSObject {
  // While a phase runs, the element has both classes, such as `enter` and `enter-active`. The
  // active rule must come second to win.
  return {
    "&.enter, &.appear": hidden,
    "&.enter-active, &.appear-active": { ...shown, transition },
    "&.exit": shown,
    "&.exit-active": { ...hidden, transition },
  };
}

export function fadeTransition({ delay = 0, duration = 200, easing = "ease-out" } = {}): CSSObject {
  return phases({ opacity: 0 }, { opacity: 1 }, `opacity ${duration}ms ${easing} ${delay}ms`);
}

export function slideUpTransition(
  theme: Theme,
  easing: Easing,
  { distance = 30, opacityDuration = 100, transformDuration = 400 } = {},
): CSSObject {
  // With the defaults, the element is opaque after 100 ms but keeps rising until 400 ms.
  const curve = theme.easings[easing];
  return phases(
    { opacity: 0, transform: `translateY(${distance}px)` },
    { opacity: 1, transform: "none" },
    `opacity ${opacityDuration}ms ${curve}, transform ${transformDuration}ms ${curve}`,
  );
}
