/*
 * Renders a text that may be truncated and offers the whole of it in a tooltip while it is. One
 * ref on the trigger's element feeds both hooks: the first tells whether the text is cut off, the
 * second uses that for the keyboard. Their results decide together whether the tooltip is closed,
 * open or left to the hover.
 */
import { type CSSProperties, type ReactNode, useRef } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./OverflowTooltipText.module.css";
import { Tooltip } from "./Tooltip";
import type { TooltipProps } from "./tooltip.types";
import { useIsOverflowing } from "./use-is-overflowing";
import { useKeyboardReader } from "./use-keyboard-reader";

interface OverflowTooltipTextProps {
  text: string;
  /** What the trigger shows in place of the text. */
  children?: ReactNode;
  /** One line when absent. */
  lineClamp?: number;
  /** Shows a text that is cut off without waiting for a hover. */
  forceOpen?: boolean;
  /**
   * The left-out props are the ones this component sets itself.
   */
  tooltip?: Omit<TooltipProps, "children" | "triggerRenderer" | "isVisible">;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

/** Shows the full text in a tooltip when it is truncated. */
export function OverflowTooltipText({
  text,
  children,
  lineClamp,
  forceOpen = false,
  tooltip,
  ...box
}: OverflowTooltipTextProps) {
  const ref = useRef<HTMLDivElement>(null);
  const isOverflowing = useIsOverflowing(ref, text);
  const { isReading, isStop } = useKeyboardReader(ref, isOverflowing);
  const trigger = (
    <div
      ref={ref}
      dir="auto"
      tabIndex={isStop ? 0 : undefined}
      className={classNames(styles.text, lineClamp !== undefined && styles["text--line-clamp"])}
      style={lineClamp === undefined ? undefined : { WebkitLineClamp: lineClamp }}
    >
      {children ?? text}
    </div>
  );
  // The order of the props matters: those before the spread are defaults that `tooltip` can
  // replace, those after it are fixed. A text that fits gives false, even with `forceOpen`. A
  // cut-off one gives true while it is read by keyboard or forced open, and otherwise undefined,
  // which leaves the opening to the tooltip's own hover.
  return (
    <Tooltip
      kind="invert"
      portal
      includeShowDelay
      hoverOffDelay={0}
      {...tooltip}
      {...box}
      triggerClassName={classNames(styles.trigger, tooltip?.triggerClassName)}
      isVisible={isOverflowing ? isReading || forceOpen || undefined : false}
      triggerRenderer={trigger}
    >
      <Text as="div" className={styles["tooltip-content"]}>
        {text}
      </Text>
    </Tooltip>
  );
}
