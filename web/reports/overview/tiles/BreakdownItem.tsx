/*
 * Draws one row with a color square, a title, a formatted value and its trend. The donut tile uses
 * it as a legend under the chart, and the total cases tile uses it for the rows of its strip.
 */
import { Text } from "@/design-system/text/Text";
import { formatMetricValueByUnit } from "@/foundation/format/format-metric-value-by-unit";
import { getRoleColor } from "../../charts/chart-colors";
import { SeriesColorSquare } from "../../charts/legend/SeriesColorSquare";
import { Trend } from "../../targets/Trend";
import type { BreakdownSegment } from "../catalogue/tile.types";
import styles from "./Tiles.module.css";

/** One part of a tile's figure. Its title selects its color. */
export function BreakdownItem({ title, value, differenceValue, units, invertedTrend }: BreakdownSegment) {
  // The value and its change share one unit. Two segments with the same title get the same color.
  return (
    <div className={styles.item}>
      <SeriesColorSquare color={getRoleColor(title)} />
      <Text className={styles.item__title}>{title}</Text>
      <Text bold>{formatMetricValueByUnit({ value, units })}</Text>
      <span className={styles.item__trend}>
        <Trend value={differenceValue} unit={units} invertedTrend={invertedTrend} />
      </span>
    </div>
  );
}
