/*
 * Shows a count, capped at a maximum, or an alert sign in a small label.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import styles from "./Badge.module.css";

export interface BadgeProps extends Omit<ComponentPropsWithRef<"span">, "children"> {
  count?: number;
  /** Higher counts show as this one with a "+". */
  max?: number;
  kind?: "primary" | "secondary" | "tertiary";
  size?: "md" | "sm";
  /** An alert shows "!" in place of the count. */
  variant?: "counter" | "alert";
}

export function Badge({
  count = 0,
  max = 99,
  kind = "primary",
  size = "md",
  variant = "counter",
  className,
  ...others
}: BadgeProps) {
  // Only counts above the limit are cut: with `max` 99, 99 stays "99" and 100 becomes "99+". Zero
  // is shown, not hidden.
  const text = count > max ? `${max}+` : String(count);
  return (
    <span
      {...others}
      className={classNames(className, styles.badge, styles[`badge--${kind}`], size === "sm" && styles["badge--sm"])}
    >
      {variant === "alert" ? "!" : text}
    </span>
  );
}
