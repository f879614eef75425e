import type { CSSProperties, ReactNode } from "react";
import { classNames } from "../class-names";
import { Text, type TextSize } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./ListItem.module.css";

interface ListItemProps {
  children?: ReactNode;
  leftNode?: ReactNode;
  rightNode?: ReactNode;
  leftNodeClassName?: string;
  rightNodeClassName?: string;
  kind?: "warning";
  boldText?: boolean;
  textSize?: TextSize;
  tooltipPlacement?: TooltipProps["placement"];
  tooltipAllowedPlacements?: TooltipProps["allowedPlacements"];
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** One line of a menu, list or picker. A text that doesn't fit shows itself in a tooltip. */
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
  id,
  className,
  style,
}: ListItemProps) {
  return (
    <div
      id={id}
      style={style}
      className={classNames(styles["list-item"], kind && styles[`list-item--${kind}`], className)}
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
