/*
 * Supplies the parts that chart tooltips are built from: a frame with a header and content, a row
 * with an optional color and bold value, a header that adds a note to the date, and the trend of
 * an anomaly. A tooltip passes the header and its rows to the frame. The note is worked out from
 * the record's value, its target and the best and worst results.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { isFiniteNumber } from "@/foundation/format/numbers";
import type { ReportAnomaly, ReportTarget } from "@/services/reports/reports.types";
import type { BestWorst } from "../../targets/report-target";
import { Trend } from "../../targets/Trend";
import { SeriesColorSquare } from "../legend/SeriesColorSquare";
import styles from "./ReportTooltip.module.css";

interface ReportTooltipProps {
  header: ReactNode;
  children: ReactNode;
  minWidth?: string;
  headerAlign?: "start" | "center";
  className?: string;
  headerClassName?: string;
  contentClassName?: string;
}

/**
 * An undefined `minWidth` also gets the default, so callers can pass on an optional one as it is.
 */
export function ReportTooltip({ header, children, minWidth = "270px", headerAlign, ...classes }: ReportTooltipProps) {
  const isCentered = headerAlign === "center";
  return (
    <div className={classes.className} style={{ minWidth }}>
      <div
        className={classNames(
          styles.tooltip__header,
          isCentered && styles["tooltip__header--center"],
          classes.headerClassName,
        )}
      >
        {header}
      </div>
      <div className={classNames(styles.tooltip__content, classes.contentClassName)}>{children}</div>
    </div>
  );
}

interface ReportTooltipRowProps {
  /** Starts the row with a square of the series' color. */
  color?: string;
  /** Shown in bold, before the children. */
  value?: ReactNode;
  children?: ReactNode;
}

/**
 * Only an undefined value is left out, so a 0 is still shown.
 */
export function ReportTooltipRow({ color, value, children }: ReportTooltipRowProps) {
  return (
    <div className={styles.row}>
      {color && <SeriesColorSquare color={color} />}
      {value !== undefined && <Text bold>{value}</Text>} {children}
    </div>
  );
}

interface ReportTooltipHeaderProps {
  date: ReactNode;
  at?: string;
  value?: number | null;
  target?: ReportTarget;
  bestWorst?: BestWorst;
  isAnomaly?: boolean;
}

/**
 * The first match wins: a value of 60 that is the best result reads "Best result", even when it is
 * also above a target of 50. Without a target or a finite value there is no state, whatever
 * `bestWorst` holds.
 */
function getTargetState({ at, value, target, bestWorst }: ReportTooltipHeaderProps): string | undefined {
  if (!target || !isFiniteNumber(value)) return undefined;
  const { best, worst } = bestWorst ?? {};
  // Comparing `at` alone wouldn't do: with neither a date nor a best result, undefined would equal
  // undefined. The value is finite by now and can't match a missing one.
  if (best?.at === at && best?.value === value) return "Best result";
  if (worst?.at === at && worst?.value === value) return "Worst result";
  if (value === target.value) return "On target";
  return value > target.value ? "Above target" : "Below target";
}

/**
 * An anomaly comes first and the state follows in lower case, as in "Anomaly detected, above
 * target". With neither, only the date is shown.
 */
export function ReportTooltipHeader(props: ReportTooltipHeaderProps) {
  const state = getTargetState(props);
  const note = props.isAnomaly ? ["Anomaly detected", ...(state ? [state.toLowerCase()] : [])].join(", ") : state;
  return (
    <>
      {props.date}
      {note && (
        <Text as="div" size="sm" className={styles.tooltip__note}>
          {note}
        </Text>
      )}
    </>
  );
}

/**
 * The sign comes from the direction alone, as the size is made absolute first. A `rel_value` of
 * 34.6 with the direction "negative" becomes -35.
 */
export function AnomalyTrend({ anomaly, invertedTrend }: { anomaly: ReportAnomaly; invertedTrend?: boolean }) {
  const size = Math.round(Math.abs(anomaly.rel_value));
  return (
    <span className={styles.row}>
      <Trend
        filled
        unit="percent"
        value={anomaly.direction === "negative" ? -size : size}
        invertedTrend={invertedTrend}
      />{" "}
      vs average
    </span>
  );
}
