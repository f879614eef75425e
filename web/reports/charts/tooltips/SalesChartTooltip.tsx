/*
 * Shows the total value, the number of orders and the average time to order of one record,
 * whichever of them the chart plots. The mode only decides which row carries the series' color
 * and, if there is one, the anomaly. The header compares a separate value with the target and the
 * best and worst results.
 */
import { formatAverageDuration } from "@/foundation/format/format-duration";
import { formatMoney } from "@/foundation/format/format-money";
import { formatNumber, plural } from "@/foundation/format/numbers";
import type { ReportAnomaly, ReportDistribution, ReportTarget } from "@/services/reports/reports.types";
import type { BestWorst } from "../../targets/report-target";
import { formatRecordDate } from "../record-dates";
import { AnomalyTrend, ReportTooltip, ReportTooltipHeader, ReportTooltipRow } from "./ReportTooltip";

/** The figure that a sales chart plots, as its field in a record. */
export const SalesChartMode = {
  TOTAL_VALUE: "value",
  TOTAL_ORDERS: "count",
  AVG_TIME_TO_ORDER: "average_time_to_order",
} as const;
/**
 * Shares its name with the constant, so one import serves as both the type and the values.
 */
export type SalesChartMode = (typeof SalesChartMode)[keyof typeof SalesChartMode];

/**
 * The figures arrive under the same names that the modes have as values, and each may be missing.
 */
interface SalesChartTooltipProps extends Partial<Record<SalesChartMode, number>> {
  mode: SalesChartMode;
  at: string;
  /** Names a month or a year as such, rather than by its first day. */
  distribution?: ReportDistribution;
  color: string;
  currency: string;
  minWidth?: string;
  showLabels?: boolean;
  headerAlign?: "start" | "center";
  target?: ReportTarget;
  /**
   * The header's state is based on this and not on the figure of the mode. Without it the header
   * names no state, even if there is a target.
   */
  valueToCompare?: number;
  bestWorst?: BestWorst;
  anomaly?: ReportAnomaly;
}

export function SalesChartTooltip(props: SalesChartTooltipProps) {
  const { mode, at, distribution = "day", color, currency, showLabels, target, bestWorst, anomaly } = props;
  // A missing figure is shown as 0 rather than left out.
  const { value = 0, count = 0, average_time_to_order = 0, minWidth, headerAlign = "center" } = props;
  const rows = [
    [SalesChartMode.TOTAL_VALUE, formatMoney(value, currency), "Total value"],
    [SalesChartMode.TOTAL_ORDERS, formatNumber(count), plural(count, "Total order", "Total orders")],
    [SalesChartMode.AVG_TIME_TO_ORDER, formatAverageDuration(average_time_to_order), "Avg. time to order"],
  ] as const;
  const header = (
    <ReportTooltipHeader
      date={formatRecordDate(at, distribution, { withYear: true })}
      value={props.valueToCompare}
      isAnomaly={Boolean(anomaly)}
      {...{ at, target, bestWorst }}
    />
  );
  // In the plotted row an anomaly takes the place of the label, even with `showLabels`. The trend
  // is inverted only for the average time to order.
  return (
    <ReportTooltip {...{ header, minWidth, headerAlign }}>
      {rows.map(([figure, text, label]) => (
        <ReportTooltipRow key={figure} color={figure === mode ? color : undefined} value={text}>
          {figure === mode && anomaly ? (
            <AnomalyTrend anomaly={anomaly} invertedTrend={mode === SalesChartMode.AVG_TIME_TO_ORDER} />
          ) : (
            showLabels && label
          )}
        </ReportTooltipRow>
      ))}
    </ReportTooltip>
  );
}
