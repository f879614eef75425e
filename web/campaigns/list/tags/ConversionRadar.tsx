/*
 * Draws a decorative radar as an SVG: two rings, a fading quarter sweep and a centre dot. Its
 * shapes take `currentColor`, which the root element sets from the `color` token, so one prop
 * recolours them together.
 */
import { useId } from "react";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import styles from "./tags.module.css";

/** The mark of campaigns that were launched from a shopping opportunity. It fills its parent. */
export function ConversionRadar({ color = DesignToken.ContentBasicInfo }: { color?: DesignToken }) {
  // The sweep refers to its gradient by id, and ids are shared by the whole page, so each radar
  // needs its own.
  const gradientId = useId();
  return (
    <svg viewBox="0 0 32 32" aria-hidden="true" fill="none" className={styles.radar} style={{ color: cssVar(color) }}>
      <linearGradient id={gradientId} x1="1" y1="1" x2="0" y2="0">
        <stop stopColor="currentColor" />
        <stop offset="1" stopColor="currentColor" stopOpacity={0} />
      </linearGradient>
      <circle cx={16} cy={16} r={14} stroke="currentColor" strokeWidth={2} strokeOpacity={0.15} />
      <circle cx={16} cy={16} r={9} stroke="currentColor" strokeWidth={2} strokeOpacity={0.3} />
      <path
        d="M16 16V2a14 14 0 0 1 14 14Z"
        fill={`url(#${gradientId})`}
        fillOpacity={0.7}
        className={styles.radar__sweep}
      />
      <circle cx={16} cy={16} r={1.8} fill="currentColor" />
    </svg>
  );
}
