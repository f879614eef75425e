/*
 * Renders a small labelled figure for a metric tab, and the placeholder for a row of metric cards.
 * A figure takes one of two forms: a single value with an optional trend, or several periods side
 * by side, each with its own label and swatch. Both forms format their values through the same
 * helper, so units and currency apply alike.
 */
import { range } from "es-toolkit";
import { Display } from "@/design-system/display/Display";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { isFiniteNumber } from "@/foundation/format/numbers";
import { SeriesColorSquare } from "../../charts/legend/SeriesColorSquare";
import { Trend } from "../../targets/Trend";
import { type Figure, type FigureFormat, formatFigure } from "../breakdown/breakdown-rows";
import styles from "./SubMetric.module.css";

interface SubMetricProps extends FigureFormat {
  label: string;
  /**
   * Required even when `periods` is given, although the periods are then shown in its place. The
   * difference and the swatch of `color` are left out in that case too.
   */
  value: Figure;
  /** In percentage points for a rate. */
  difference?: Figure;
  invertedTrend?: boolean;
  /** Shows a swatch. */
  color?: string;
  /** Shown side by side in place of `value`. */
  periods?: { label: string; value: Figure; color?: string }[];
}

/** A figure in the `content` of a metric tab. */
export function SubMetric({ label, value, difference, invertedTrend, color, periods, ...format }: SubMetricProps) {
  // `format` is what remains of the props once the named ones are taken out, so a new prop that
  // isn't destructured by name ends up in it.
  const renderValue = (figure: Figure) => (
    <Display as="span" size="md" bold={false}>
      {formatFigure(figure, format)}
    </Display>
  );
  // The trend depends on the difference being a finite number, not on it being truthy, so a
  // difference of 0 still gets one. `Trend` calls the unit "percentage" where the figures say
  // "percent", hence the translation; other units pass through.
  return (
    <span className={styles.metric}>
      <Text as="span" bold className={styles.line}>
        {color && !periods && <SeriesColorSquare color={color} size="12px" />}
        {label}
      </Text>
      {periods ? (
        <span className={styles.periods}>
          {periods.map((period) => (
            <span key={period.label} className={styles.metric}>
              <Text as="span" size="sm" className={styles.line}>
                {period.color && <SeriesColorSquare color={period.color} size="12px" />}
                {period.label}
              </Text>
              {renderValue(period.value)}
            </span>
          ))}
        </span>
      ) : (
        <span className={styles.line}>
          {renderValue(value)}
          {isFiniteNumber(difference) && (
            <Trend
              filled
              bold
              value={difference}
              unit={format.units === "percent" ? "percentage" : format.units}
              currency={format.currency}
              invertedTrend={invertedTrend}
            />
          )}
        </span>
      )}
    </span>
  );
}

/** Takes the relative width of each card. */
export function MetricCardsSkeleton({ widths, height = 80 }: { widths: number[]; height?: number }) {
  // Widths are shares, not pixels: `[2, 1]` becomes "2fr 1fr" and draws two placeholders, the
  // first taking twice the share of the second.
  return (
    <div className={styles.skeleton} style={{ gridTemplateColumns: widths.map((width) => `${width}fr`).join(" ") }}>
      {range(widths.length).map((index) => (
        <SkeletonText key={index} width="100%" height={height} />
      ))}
    </div>
  );
}
