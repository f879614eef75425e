/*
 * Draws a horizontal bar whose inner width is the percentage that getProgressValue returns, a
 * whole number from 0 to 100. The same number goes into the ARIA attributes, so what is seen and
 * what is announced agree.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import { getProgressValue, type ProgressSize, type ProgressStatus } from "./get-progress-value";
import styles from "./ProgressBar.module.css";
import { getProgressAttributes } from "./progress-attributes";

interface ProgressBarProps extends ComponentPropsWithRef<"div"> {
  percent?: number;
  status?: ProgressStatus;
  size?: ProgressSize;
}

export function ProgressBar({ percent, status = "normal", size = "medium", className, ...others }: ProgressBarProps) {
  const value = getProgressValue(status, percent);
  // The ARIA attributes follow the spread props, so a caller can't override the role or the value.
  return (
    <div
      {...others}
      {...getProgressAttributes(value, others)}
      className={classNames(
        styles["progress-bar"],
        styles[`progress-bar--${size}`],
        styles[`progress-bar--${status}`],
        className,
      )}
    >
      <div
        className={classNames(status !== "error" && styles[`progress-bar__indicator--${status}`])}
        style={{ width: `${value}%` }}
      />
    </div>
  );
}
