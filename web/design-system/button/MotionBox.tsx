/*
 * Renders an element whose style moves to `animate` by CSS transition whenever that target
 * changes. With `initial` it first shows that state and switches to the target two frames later;
 * without it, it starts at the target. The element's other styles are kept, but the animated ones
 * win over them.
 */
import { type ComponentPropsWithRef, type CSSProperties, type ElementType, useEffect, useState } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { type DelayToken, DurationToken, EasingToken } from "../tokens/design-tokens";

export interface MotionBoxProps extends ComponentPropsWithRef<"div"> {
  as?: ElementType;
  /** Where it starts when it appears. */
  initial?: CSSProperties;
  animate?: CSSProperties;
  duration?: DurationToken;
  easing?: EasingToken;
  delay?: DelayToken;
}

/**
 * `transition-property` expects CSS names, so `backgroundColor` becomes `background-color`.
 */
const toPropertyName = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** Moves to each new target with a transition. */
export function MotionBox({
  as: Tag = "div",
  initial,
  animate = {},
  duration = DurationToken.Fast2,
  easing = EasingToken.Global,
  delay,
  style,
  ...others
}: MotionBoxProps) {
  const [isUnderWay, setIsUnderWay] = useState(!initial);
  useEffect(() => {
    if (isUnderWay) return;
    // The initial state must be painted once, or there is nothing to transition from.
    let frame = requestAnimationFrame(() => {
      // The first callback still runs before the paint, so the switch waits for a second one.
      // `frame` always holds the pending request, which lets the cleanup cancel either.
      frame = requestAnimationFrame(() => setIsUnderWay(true));
    });
    return () => cancelAnimationFrame(frame);
  }, [isUnderWay]);

  const target = isUnderWay ? animate : initial;
  // Takes the names from both states, so that a property found in only one of them transitions
  // too. `{ opacity }` and `{ opacity, scale }` give "opacity, scale".
  const properties = Object.keys({ ...initial, ...animate }).map(toPropertyName);
  return (
    <Tag
      {...others}
      style={{
        ...style,
        ...target,
        ...(properties.length > 0 && {
          transitionProperty: properties.join(", "),
          transitionDuration: cssVar(duration),
          transitionTimingFunction: cssVar(easing),
          ...(delay && { transitionDelay: cssVar(delay) }),
        }),
      }}
    />
  );
}
