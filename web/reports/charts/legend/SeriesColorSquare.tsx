/*
 * Draws a square swatch in the given color, 10 pixels wide by default.
 */
import styles from "./ChartLegend.module.css";

export function SeriesColorSquare({ color, size = "10px" }: { color: string; size?: string }) {
  return <span className={styles.square} style={{ width: size, height: size, background: color }} />;
}
