/*
 * Renders an empty status element whose look comes from the class for its kind. Other props are
 * spread first, so the fixed role and label win, while the caller's class name is added to the
 * badge's own.
 */
import type { CSSProperties } from "react";
import { classNames } from "../class-names";
import styles from "./UpdateBadge.module.css";

interface UpdateBadgeProps {
  kind?: "default" | "info";
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

export function UpdateBadge({
  kind = "default",
  className,
  "data-testid": testId = "update-badge",
  ...others
}: UpdateBadgeProps) {
  return (
    <span
      {...others}
      role="status"
      aria-label="Update indicator"
      data-testid={testId}
      className={classNames(styles["update-badge"], styles[`update-badge--${kind}`], className)}
    />
  );
}
