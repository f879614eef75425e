/*
 * Draws a placeholder for a line of text, 13 pixels high by default.
 */
import { classNames } from "../class-names";
import styles from "./Skeleton.module.css";
import { useSkeletonAnimation } from "./skeleton-animation";

interface SkeletonTextProps {
  /** Pixels, or any CSS length. */
  height?: number | string;
  /**
   * Without it no inline width is set, which leaves the width to the CSS classes.
   */
  width?: number | string;
  /**
   * A surrounding SkeletonWrapper overrides this.
   */
  animated?: boolean;
  className?: string;
  id?: string;
}

export function SkeletonText({ height = 13, width, animated, className, id }: SkeletonTextProps) {
  const isAnimated = useSkeletonAnimation(animated);
  return (
    <div
      id={id}
      className={classNames(styles["skeleton-text"], isAnimated && styles["skeleton-text--animated"], className)}
      style={{ height, width }}
    />
  );
}
