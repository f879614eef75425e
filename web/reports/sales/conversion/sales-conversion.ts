/*
 * Turns conversion figures into display text and axis settings for the cards and charts.
 * Conversions are percentages already, so 3.21 reads as 3.21% and isRatio stays false.
 */
import { formatPercentage } from "@/foundation/format/format-percentage";
import type { SalesConversionFigures } from "@/services/reports/reports.types";
import { conversionAxisDecimals, conversionAxisMax } from "../../charts/plot/axis";
import { getChats, getConversion, getSales, type SalesConversionDataset } from "../../charts/sales-conversion-datasets";

/** Without visits there is no conversion, rather than one of 0. */
export const getMeasuredConversion = (dataset: SalesConversionDataset, figures?: SalesConversionFigures) =>
  getChats(dataset, figures) > 0 ? getConversion(dataset, figures) : undefined;

export function formatConversion(dataset: SalesConversionDataset, figures?: SalesConversionFigures): string {
  const conversion = getMeasuredConversion(dataset, figures);
  // A rate can arrive as 0 although there were sales, for example 2 sales in 90,000 visits, about
  // 0.002%. Showing 0% would then contradict the sales count next to it.
  if (conversion === 0 && getSales(dataset, figures) > 0) return "<0.01%";
  return formatPercentage(conversion, "N/A", { isRatio: false, decimals: 2 });
}

/** The value axis of a chart whose largest conversion is `largest`. */
export function getConversionAxis(largest: number) {
  const top = conversionAxisMax(largest);
  const options = { isRatio: false, decimals: conversionAxisDecimals(top) };
  return { customMaxValue: top, customLeftAxisFormat: (value: number) => formatPercentage(value, "", options) };
}
