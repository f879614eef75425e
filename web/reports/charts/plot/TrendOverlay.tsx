/*
 * Draws a trend as a line with a fading area beneath it, cut to the inside of the plot. The points
 * go through `extendToEdges`, which sorts them and adds the missing ends, and are then joined into
 * one path. The area reuses that path and closes it along the bottom.
 */
import { useId } from "react";
import { extendToEdges, type PlotPoint } from "./axis";
import styles from "./Plot.module.css";

/** A vertical gradient that fades a color out towards the bottom. */
export function FadeGradient({ id, color }: { id: string; color: string }) {
  return (
    <linearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
      <stop offset={0} stopColor={color} stopOpacity={0.25} />
      <stop offset={1} stopColor={color} stopOpacity={0} />
    </linearGradient>
  );
}

interface TrendOverlayProps {
  points: readonly PlotPoint[];
  innerWidth: number;
  innerHeight: number;
  color?: string;
  /** Lightens the area, where several trends overlap. */
  areaOpacity?: number;
}

export function TrendOverlay({
  points,
  innerWidth,
  innerHeight,
  color = "var(--decor-blue400)",
  areaOpacity = 1,
}: TrendOverlayProps) {
  // Prefixes the ids of the gradient and the clip path, which are shared by the whole page, so
  // that several overlays don't pick up each other's.
  const id = useId();
  // A single point has no slope to extend to the edges. The hook above has to run before this
  // return.
  if (points.length < 2) return null;
  const extended = extendToEdges(points, innerWidth);
  const line = `M${extended.map(({ x, y }) => `${x},${y}`).join("L")}`;
  // Drops from the last point to the bottom, runs back under the first and closes. Points 0,5 and
  // 10,3 with a height of 20 give "M0,5L10,3L10,20L0,20Z".
  const area = `${line}L${extended.at(-1)?.x},${innerHeight}L${extended[0]?.x},${innerHeight}Z`;
  return (
    <g data-testid="trend-overlay" className={styles.plot__passive} clipPath={`url(#${id}-clip)`}>
      <defs>
        <FadeGradient id={`${id}-fill`} color={color} />
        <clipPath id={`${id}-clip`}>
          <rect width={innerWidth} height={innerHeight} />
        </clipPath>
      </defs>
      <path d={area} opacity={areaOpacity} fill={`url(#${id}-fill)`} />
      <path d={line} stroke={color} className={styles.trend} />
    </g>
  );
}
