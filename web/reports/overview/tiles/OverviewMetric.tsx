/*
 * Renders a title, a large value, its trend and a line that compares it with the previous period.
 * Tiles that draw the value elsewhere, as the donut does, pass null and keep the rest.
 */
import { classNames } from "@/design-system/class-names";
import { Display } from "@/design-system/display/Display";
import { Text } from "@/design-system/text/Text";
import { formatMetricValueByUnit } from "@/foundation/format/format-metric-value-by-unit";
import { Trend } from "../../targets/Trend";
import type { TileFigures } from "../catalogue/tile.types";
import styles from "./Tiles.module.css";
import { TileTitle, type TileTitleProps } from "./TileTitle";

/**
 * `title` and `currentPeriodValue` are omitted from the figures because they are declared
 * differently here: the title comes from `TileTitleProps`, and the value may be null.
 */
export interface OverviewMetricProps extends TileTitleProps, Omit<TileFigures, "title" | "currentPeriodValue"> {
  /** Null where something else shows it. */
  currentPeriodValue: number | null;
  /** Makes the value a link that opens in a new window. */
  valueLink?: { href: string; ariaLabel: string };
}

/** A figure, with its change since the previous period. */
export function OverviewMetric(props: OverviewMetricProps) {
  const { currentPeriodValue: current, previousPeriodValue, units, isValueAverage, valueLink } = props;
  // NaN stands for a value that can't be given and reads "N/A", for either period. It differs from
  // null: NaN still takes up the place of the value, in the disabled style, while null removes it.
  const format = (value: number) => (Number.isNaN(value) ? "N/A" : formatMetricValueByUnit({ value, units }));
  // `TileTitle` picks its own props out of the full set. A value link is an anchor, so a
  // surrounding `LinkContainer` ignores clicks on it and doesn't open the report as well.
  return (
    <div className={styles.metric}>
      <TileTitle {...props} />
      <div className={styles.metric__figures}>
        {current !== null && (
          <Display
            as="div"
            size="md"
            bold={false}
            className={classNames(styles.value, Number.isNaN(current) && styles.disabled)}
          >
            {valueLink ? (
              <a
                href={valueLink.href}
                target="_blank"
                rel="noopener noreferrer"
                aria-label={`${valueLink.ariaLabel}: ${format(current)}`}
                className={styles.value__link}
              >
                {format(current)}
              </a>
            ) : (
              format(current)
            )}
          </Display>
        )}
        {isValueAverage && (
          <Text size="sm" semiBold className={styles.note}>
            on avg.
          </Text>
        )}
        <Trend filled bold value={props.differenceValue} unit={units} invertedTrend={props.invertedTrend} />
      </div>
      <Text as="div" size="sm" className={styles.note}>
        vs {format(previousPeriodValue)} {isValueAverage && "on avg. "}for previous period
      </Text>
    </div>
  );
}
