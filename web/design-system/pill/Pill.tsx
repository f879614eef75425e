/*
 * Builds a label from a value, an optional icon and, if there is an explanation, a tooltip around
 * it all. The explanation also makes the pill focusable and adds an info icon, unless the pill has
 * an icon of its own. Remaining props go to the pill's own element, not to the tooltip.
 */
import type { ComponentPropsWithRef, ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { Info } from "@/icons/lib/Info";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./Pill.module.css";

export type PillKind = "default" | "success" | "error" | "warning" | "info" | "on-hold";

interface PillProps extends Omit<ComponentPropsWithRef<"div">, "children"> {
  value: string;
  kind?: PillKind;
  size?: "sm" | "md" | "lg";
  icon?: IconComponent;
  infoTooltip?: ReactNode;
  infoTooltipProps?: Omit<TooltipProps, "children" | "triggerRenderer">;
  hasBorder?: boolean;
}

/** A rounded label for a state. */
export function Pill({
  value,
  kind = "default",
  size = "md",
  icon,
  infoTooltip,
  infoTooltipProps,
  hasBorder = false,
  tabIndex,
  className,
  ...others
}: PillProps) {
  // Only undefined means no tooltip: null or an empty string still makes the pill a tab stop and
  // wraps it.
  const hasTooltip = infoTooltip !== undefined;
  const hasInfoIcon = hasTooltip && !icon;
  // Icons change size only at "lg", whereas the text below changes only at "sm".
  const iconSize = size === "lg" ? "medium" : "small";
  // With a tooltip the pill takes tab index 0, or else keyboard users couldn't reach the
  // explanation. A caller's own index, even -1, still wins.
  const pill = (
    <div
      {...others}
      tabIndex={hasTooltip ? (tabIndex ?? 0) : tabIndex}
      className={classNames(
        styles.pill,
        className,
        styles[`pill--${size}`],
        styles[`pill--${kind}`],
        hasTooltip && styles["pill--with-tooltip"],
        hasBorder && styles["pill--border"],
      )}
    >
      <div className={styles["pill__content-wrapper"]}>
        {icon && (
          <Icon source={icon} size={iconSize} className={styles["pill__node-left"]} data-testid="pill-left-icon" />
        )}
        <Text
          size={size === "sm" ? "sm" : "md"}
          className={classNames(
            styles.pill__content,
            icon && styles["pill__content--with-left-icon"],
            hasInfoIcon && styles["pill__content--with-right-icon"],
          )}
        >
          {value}
        </Text>
        {hasInfoIcon && (
          <div className={styles["pill__node-right"]}>
            <Icon source={Info} size={iconSize} data-testid="pill-info-icon" />
          </div>
        )}
      </div>
    </div>
  );
  if (!hasTooltip) return pill;
  // `infoTooltipProps` can replace the three defaults before it. Its trigger class is merged with
  // the pill's, since coming later it would otherwise be lost.
  return (
    <Tooltip
      kind="invert"
      placement="bottom"
      portal
      {...infoTooltipProps}
      triggerClassName={classNames(styles["pill__tooltip-trigger"], infoTooltipProps?.triggerClassName)}
      triggerRenderer={pill}
    >
      {infoTooltip}
    </Tooltip>
  );
}
