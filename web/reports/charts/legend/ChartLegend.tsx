/*
 * Renders the total of one series, with its color, label and filters before it on request. With
 * `linkTo` the formatted total becomes a router link, while `totalDetail` follows outside that
 * link.
 */
import type { ReactNode } from "react";
import { Link } from "react-router";
import { classNames } from "@/design-system/class-names";
import { Display } from "@/design-system/display/Display";
import { Text } from "@/design-system/text/Text";
import { formatNumber, isFiniteNumber } from "@/foundation/format/numbers";
import styles from "./ChartLegend.module.css";
import { SeriesColorSquare } from "./SeriesColorSquare";

interface ChartLegendProps {
  color?: string;
  total: number | null | undefined;
  totalDetail?: ReactNode;
  /** Shows the color, the label and the filters above the total. */
  displayDetails?: boolean;
  label?: ReactNode;
  filters?: ReactNode;
  linkTo?: string;
  /**
   * Has an effect only together with `linkTo`. For "_blank" the link also gets a `rel` that denies
   * the new page its opener and the referrer.
   */
  linkTarget?: string;
  customFormatTotal?: (total: number) => string;
  className?: string;
}

/** The legend entry of one series. */
export function ChartLegend(props: ChartLegendProps) {
  const { color, total, displayDetails = false, linkTo, linkTarget, customFormatTotal = formatNumber } = props;
  // A missing total becomes "N/A" without reaching the formatter, so a custom one need not handle
  // null. The text is the same with and without a link.
  const text = isFiniteNumber(total) ? customFormatTotal(total) : "N/A";
  return (
    <div data-testid="chart-legend" className={classNames(styles.legend, props.className)}>
      {displayDetails && (
        <div>
          <Text as="div" className={styles.legend__label}>
            {color && <SeriesColorSquare color={color} />}
            {props.label}
          </Text>
          {props.filters}
        </div>
      )}
      <div className={styles.legend__figures}>
        <Display as="div" size="md" bold={false}>
          {linkTo ? (
            <Link
              to={linkTo}
              target={linkTarget}
              rel={linkTarget === "_blank" ? "noopener noreferrer" : undefined}
              className={styles.legend__link}
            >
              {text}
            </Link>
          ) : (
            text
          )}
        </Display>
        {props.totalDetail}
      </div>
    </div>
  );
}
