/*
 * Lays out a row with a label between two optional nodes. A string label is handed to a text
 * component with an overflow tooltip, while other content is rendered as it comes. The row has no
 * click handling or role of its own.
 */
import type { Placement } from "@floating-ui/react";
import type { CSSProperties, ReactNode } from "react";
import { classNames } from "../class-names";
import { Text, type TextSize } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import styles from "./ListItem.module.css";

interface ListItemProps {
  children?: ReactNode;
  /**
   * A falsy node gets no wrapper, so callers can pass `condition && <Icon />` for either side.
   */
  leftNode?: ReactNode;
  rightNode?: ReactNode;
  leftNodeClassName?: string;
  rightNodeClassName?: string;
  kind?: "warning";
  boldText?: boolean;
  textSize?: TextSize;
  /** Where the whole text shows when it doesn't fit. */
  tooltipPlacement?: Placement;
  /**
   * Like `tooltipPlacement`, this has an effect only while `children` is a string.
   */
  tooltipAllowedPlacements?: Placement[];
  /**
   * Passed on to the outer element together with `style`, by way of the rest props.
   */
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** One line of a menu, a list or a picker. */
export function ListItem({
  children,
  leftNode,
  rightNode,
  leftNodeClassName,
  rightNodeClassName,
  kind,
  boldText = false,
  textSize,
  tooltipPlacement,
  tooltipAllowedPlacements,
  className,
  ...others
}: ListItemProps) {
  return (
    <div
      {...others}
      className={classNames(styles["list-item"], kind === "warning" && styles["list-item--warning"], className)}
    >
      {leftNode && <div className={classNames(styles["list-item__left-node"], leftNodeClassName)}>{leftNode}</div>}
      <Text as="div" size={textSize} bold={boldText} className={styles["list-item__label"]}>
        {typeof children === "string" ? (
          <OverflowTooltipText
            text={children}
            tooltip={{ placement: tooltipPlacement, allowedPlacements: tooltipAllowedPlacements }}
          />
        ) : (
          children
        )}
      </Text>
      {rightNode && <div className={classNames(styles["list-item__right-node"], rightNodeClassName)}>{rightNode}</div>}
    </div>
  );
}
