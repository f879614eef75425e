/*
 * Renders a span without content whose kind and size select its CSS classes. Any accessible name
 * has to come from the caller, such as an `aria-label`.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import styles from "./StatusBadge.module.css";

export type StatusBadgeKind = "offline" | "accept" | "not-accept";
export type StatusBadgeSize = "3XS" | "2XS" | "XS" | "SM" | "MD" | "LG" | "XL" | "2XL";

interface StatusBadgeProps extends Omit<ComponentPropsWithRef<"span">, "children"> {
  kind?: StatusBadgeKind;
  size?: StatusBadgeSize;
}

/** Whether an agent takes chats. */
export function StatusBadge({ kind = "offline", size = "MD", className, ...others }: StatusBadgeProps) {
  // A caller can replace the role, but `className` is added to the badge's own classes. Size "2XL"
  // gives `status-badge--2xl`.
  return (
    <span
      role="status"
      {...others}
      className={classNames(
        styles["status-badge"],
        styles[`status-badge--${kind}`],
        styles[`status-badge--${size.toLowerCase() as Lowercase<StatusBadgeSize>}`],
        className,
      )}
    />
  );
}
