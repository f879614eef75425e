/*
 * Picks the formatter for a metric by its unit; a unit that isn't listed, or none, gives a compact
 * number.
 */
import { formatDuration } from "./format-duration";
import { formatMoneyCompact } from "./format-money";
import { formatPercentage, formatPercentagePoints } from "./format-percentage";
import { formatToCompact } from "./numbers";

export type MetricUnit = "duration" | "percentage" | "percentagePoints" | "percent" | "money";

interface MetricValue {
  value?: number | string;
  /**
   * Any string is allowed, while editors still suggest the known units.
   */
  units?: MetricUnit | (string & {});
  currency?: string;
  decimals?: number;
}

export function formatMetricValueByUnit({ value = 0, units, currency = "USD", decimals = 1 }: MetricValue): string {
  const number = Number(value);
  switch (units) {
    case "duration":
      return formatDuration(number);
    case "percentage":
      // "percentage" takes a share, so 0.25 is 25 %, held between 0 and 100; "percent" below takes
      // 25 as it is and may exceed 100.
      return formatPercentage(number, "N/A", { decimals });
    case "percentagePoints":
      return number === 0 ? "" : formatPercentagePoints(number, "");
    case "percent":
      return formatPercentage(number, "N/A", { isRatio: false, clamp: false, decimals });
    case "money":
      return formatMoneyCompact(number, currency);
    default:
      return formatToCompact(number);
  }
}
