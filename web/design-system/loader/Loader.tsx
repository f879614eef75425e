/*
 * Draws a ring with an optional label and hands custom colours to the stylesheet as CSS variables.
 */
import { cssVar } from "@/foundation/react/css-var";
import { classNames } from "../class-names";
import type { DesignToken } from "../tokens/design-tokens";
import styles from "./Loader.module.css";

export interface LoaderColors {
  /** The part of the ring that moves. */
  arcColor?: DesignToken;
  trackColor?: DesignToken;
}

interface LoaderProps extends LoaderColors {
  size?: "sm" | "md" | "lg" | "xl" | "2xl";
  /**
   * Shown beside the ring as ordinary text; an empty string renders no span.
   */
  label?: string;
  className?: string;
  "data-testid"?: string;
  "aria-hidden"?: boolean;
}

export function Loader({ size = "md", label, arcColor, trackColor, className, ...others }: LoaderProps) {
  // A colour left out sets no variable at all, so no inline value overrides what the stylesheet
  // provides. Each colour can be given alone.
  const colors = {
    ...(arcColor && { "--loader-arc": cssVar(arcColor) }),
    ...(trackColor && { "--loader-track": cssVar(trackColor) }),
  };
  return (
    <div {...others} className={classNames(styles.loader, className)} style={colors}>
      <div className={classNames(styles.loader__spinner, styles[`loader__spinner--${size}`])} />
      {label && <span className={styles.loader__label}>{label}</span>}
    </div>
  );
}
