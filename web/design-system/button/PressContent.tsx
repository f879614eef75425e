/*
 * Applies the `whilePress` style for as long as the `Pressable` around it reports a press through
 * context. That style is either fixed or computed from the element's size, and only the computed
 * form needs measuring. `MotionBox` does the actual movement in both directions.
 */
import { type CSSProperties, useContext, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "../class-names";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { DurationToken, EasingToken } from "../tokens/design-tokens";
import { MotionBox, type MotionBoxProps } from "./MotionBox";
import { PressedContext } from "./Pressable";
import styles from "./PressContent.module.css";
import type { PressMotion } from "./press-motion";

interface PressContentProps extends Omit<MotionBoxProps, "initial" | "delay"> {
  whilePress?: CSSProperties | PressMotion;
}

/** Content that shrinks while the surrounding `Pressable` is pressed. */
export function PressContent({
  whilePress,
  animate,
  className,
  duration = DurationToken.Fast1,
  easing = EasingToken.Hover,
  ...others
}: PressContentProps) {
  const isPressed = useContext(PressedContext);
  const ref = useRef<HTMLDivElement>(null);
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const dependsOnSize = typeof whilePress === "function";

  // A list can hold hundreds of these: only the one held down is measured.
  useLayoutEffect(() => {
    if (!isPressed || !dependsOnSize) return;
    // The return value is the effect's cleanup, so measuring stops on release. Returning `last`
    // for an unchanged size spares a render.
    return sharedResizeObserver.observe(ref.current, (content) =>
      setSize((last) =>
        last.width === content.width && last.height === content.height
          ? last
          : { width: content.width, height: content.height },
      ),
    );
  }, [isPressed, dependsOnSize]);

  // The function also runs before anything is measured, with 0 by 0, and has to cope with that. At
  // rest the scale is an explicit "none", which keeps `scale` among the transitioned properties on
  // the way back.
  const pressed = typeof whilePress === "function" ? whilePress(width, height) : whilePress;
  return (
    <MotionBox
      {...others}
      ref={ref}
      className={classNames(styles["press-content"], className)}
      duration={duration}
      easing={easing}
      animate={isPressed ? { ...animate, ...pressed } : { scale: "none", ...animate }}
    />
  );
}
