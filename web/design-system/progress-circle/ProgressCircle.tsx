/*
 * Draws progress as an SVG ring: a full background circle and, over it, an indicator whose dash is
 * as long as the circumference. Shifting that dash by the missing share leaves just the finished
 * part visible. The value and the ARIA attributes come from the same helpers that the progress bar
 * uses.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import { getProgressValue, type ProgressSize, type ProgressStatus } from "../progress-bar/get-progress-value";
import { getProgressAttributes } from "../progress-bar/progress-attributes";
import styles from "./ProgressCircle.module.css";

const RINGS = {
  small: { diameter: 15, stroke: 2 },
  medium: { diameter: 36, stroke: 3 },
  large: { diameter: 56, stroke: 4 },
};

interface ProgressCircleProps extends ComponentPropsWithRef<"div"> {
  progressValue?: number;
  status?: ProgressStatus;
  size?: ProgressSize;
}

export function ProgressCircle({
  progressValue,
  status = "normal",
  size = "medium",
  className,
  ...others
}: ProgressCircleProps) {
  const value = getProgressValue(status, progressValue);
  const { diameter, stroke } = RINGS[size];
  // A stroke is centred on its path, so with this radius its outer edge just reaches the diameter:
  // (15 - 2) / 2 = 6.5 for small.
  const radius = (diameter - stroke) / 2;
  const circumference = 2 * Math.PI * radius;
  // The centre is at the full diameter because the viewBox starts at half of it: for medium it
  // spans 18 to 54, with 36 in the middle.
  const ring = { cx: diameter, cy: diameter, r: radius, fill: "none", strokeWidth: stroke };
  return (
    <div
      {...others}
      {...getProgressAttributes(value, others)}
      className={classNames(styles["progress-circle"], styles[`progress-circle--${size}`], className)}
    >
      <svg viewBox={`${diameter / 2} ${diameter / 2} ${diameter} ${diameter}`} aria-hidden="true">
        <circle {...ring} className={styles[`progress-circle__bg-line--${status}`]} />
        <circle
          {...ring}
          className={styles[`progress-circle__indicator--${status}`]}
          strokeDasharray={circumference.toFixed(3)}
          style={{ strokeDashoffset: `${(((100 - value) / 100) * circumference).toFixed(3)}px` }}
        />
      </svg>
    </div>
  );
}
