/*
 * Renders a button with its content in one column and an optional second column after it, and
 * passes other button props through.
 */
import type { ComponentPropsWithRef, ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./ActionCard.module.css";

interface ActionCardProps extends ComponentPropsWithRef<"button"> {
  /** At the end of the card, after its content. */
  secondColumn?: ReactNode;
  firstColumnClassName?: string;
  secondColumnClassName?: string;
  scaleOnHover?: boolean;
}

/** A tile that is one of several choices. */
export function ActionCard({
  secondColumn,
  firstColumnClassName,
  secondColumnClassName,
  scaleOnHover = false,
  className,
  children,
  ...others
}: ActionCardProps) {
  // `type` comes before the spread, so a caller can override it. `className` comes after, so a
  // caller's class is added to the card's own classes and doesn't replace them.
  return (
    <button
      type="button"
      {...others}
      className={classNames(styles["action-card"], scaleOnHover && styles["action-card--scale-on-hover"], className)}
    >
      <span className={classNames(styles["action-card__first-column"], firstColumnClassName)}>{children}</span>
      {secondColumn && (
        <span className={classNames(styles["action-card__second-column"], secondColumnClassName)}>{secondColumn}</span>
      )}
    </button>
  );
}
