import type { ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./Illustration.module.css";

export type Tone = "blue" | "green" | "purple" | "yellow" | "gray";

interface IllustrationProps {
  /** The color of the backdrop, and of every shape without a tone of its own. */
  tone?: Tone;
  /** The size of the canvas. The illustration scales to its container's width. */
  width?: number;
  height?: number;
  /** Only for an illustration that says something the text around it doesn't. */
  label?: string;
  className?: string;
  children: ReactNode;
}

/**
 * The canvas of every promotion, preview and empty state: a simplified piece of our own interface, composed of
 * `shapes`. Keep to one main panel, one or two smaller ones that overlap it, and a few words at most.
 */
export function Illustration({
  tone = "blue",
  width = 360,
  height = 220,
  label,
  className,
  children,
}: IllustrationProps) {
  return (
    <svg
      viewBox={`0 0 ${width} ${height}`}
      role="img"
      aria-label={label}
      aria-hidden={!label}
      data-tone={tone}
      className={classNames(styles.illustration, className)}
      style={{ aspectRatio: width / height }}
    >
      <rect width={width} height={height} className={styles.backdrop} />
      <circle cx={width * 0.9} cy={height * 0.08} r={height * 0.5} className={styles.glow} />
      <circle cx={width * 0.06} cy={height} r={height * 0.36} className={styles.glow} />
      {children}
    </svg>
  );
}
