import { type CSSProperties, type ReactNode, useRef } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./OverflowTooltipText.module.css";
import { Tooltip } from "./Tooltip";
import type { TooltipProps } from "./tooltip.types";
import { useHoverState } from "./use-hover-state";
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
  const { isHovered, handleMouseOver, handleMouseOut } = useHoverState();
  const trigger = (
    // biome-ignore lint/a11y/noStaticElementInteractions: the whole text is in the page for those who don't see it cut off.
    <div
      ref={ref}
      tabIndex={isStop ? 0 : undefined}
      className={classNames(styles.text, lineClamp !== undefined && styles["text--line-clamp"])}
      style={lineClamp === undefined ? undefined : { WebkitLineClamp: lineClamp }}
      onMouseEnter={handleMouseOver}
      onMouseLeave={handleMouseOut}
    >
      {children ?? text}
    </div>
  );
  return (
    <Tooltip
      kind="invert"
      portal
      includeShowDelay
      triggerOnHover={false}
      {...tooltip}
      {...box}
      triggerClassName={classNames(styles.trigger, tooltip?.triggerClassName)}
      // Undefined until needed, so that the tooltip stays unmounted: a list can hold hundreds of these.
      isVisible={isHovered || isReading || forceOpen ? isOverflowing : undefined}
      onClose={(reason) => {
        if (reason === "ancestor-scroll") handleMouseOut();
        tooltip?.onClose?.(reason);
      }}
      triggerRenderer={trigger}
    >
      <Text as="div" className={styles["tooltip-content"]}>
        {text}
      </Text>
    </Tooltip>
  );
}
