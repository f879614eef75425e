/*
 * Shows a change as an arrow, a tone and a size without its sign. Percentages and durations are
 * rounded first, so arrow, tone and text follow from the same number, and a change of zero becomes
 * a dash without an arrow.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { formatMetricValueByUnit } from "@/foundation/format/format-metric-value-by-unit";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import styles from "./Trend.module.css";

interface TrendProps {
  /** The change; in percentage points for the unit `percentage`. */
  value: number;
  unit?: string;
  currency?: string;
  decimals?: number;
  /** Replaces the unit's format. */
  format?: (size: number) => string;
  filled?: boolean;
  /** Lower is better. */
  invertedTrend?: boolean;
  bold?: boolean;
  emptyNoSpacing?: boolean;
}

/** A change with its direction. */
export function Trend({
  value,
  unit,
  currency,
  decimals,
  format,
  filled,
  invertedTrend = false,
  bold,
  emptyNoSpacing,
}: TrendProps) {
  const isPoints = unit === "percentage";
  // Rounding precedes the sign check: 0.04 points becomes 0 and counts as empty, not as a rise of
  // nothing. Other units stay as they are, so even 0.001 is a rise.
  const change = isPoints ? Number(value.toFixed(1)) : unit === "duration" ? Math.round(value) : value;
  const size = Math.abs(change);
  const isRise = change > 0;
  // A rise with `invertedTrend` and a fall without it both make the two sides equal, hence
  // negative. Zero is falsy and gives the empty tone.
  const tone = change ? (isRise === invertedTrend ? "negative" : "positive") : "empty";
  const units = isPoints ? "percentagePoints" : unit;
  return (
    <Text
      size="sm"
      bold={bold}
      className={classNames(
        styles.trend,
        styles[`trend--${tone}`],
        filled && styles["trend--filled"],
        emptyNoSpacing && styles["trend--no-spacing"],
      )}
    >
      {tone !== "empty" && (
        <Icon source={isRise ? ArrowUpward : ArrowDownward} size="xsmall" aria-label={isRise ? "Up" : "Down"} />
      )}
      {tone === "empty" ? "–" : (format?.(size) ?? formatMetricValueByUnit({ value: size, units, currency, decimals }))}
    </Text>
  );
}
