/*
 * Draws a strip of color swatches followed by the lowest and the highest value, as a key to the
 * shades of a heat map. It is exposed as a single image whose label states the range.
 */
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import styles from "./HeatMap.module.css";

interface HeatMapLegendProps {
  /** Lowest first. */
  colors: readonly string[];
  minValue: number;
  maxValue: number;
  noMargin?: boolean;
}

/**
 * Each color is also its React key, so `colors` must not contain one twice.
 */
export function HeatMapLegend({ colors, minValue, maxValue, noMargin = false }: HeatMapLegendProps) {
  return (
    <div
      role="img"
      aria-label={`Heat map color legend from value ${minValue} to ${maxValue}`}
      className={classNames(styles.legend, noMargin && styles["legend--no-margin"])}
    >
      <div className={styles.legend__bar}>
        {colors.map((color) => (
          <span key={color} className={styles.legend__color} style={{ background: color }} />
        ))}
      </div>
      <Text as="div" size="xs" className={styles.legend__ends}>
        <span>{minValue}</span>
        <span>{maxValue}</span>
      </Text>
    </div>
  );
}
