/*
 * Describes the four metrics of the report: how each is labelled, coloured, exported and read from
 * a date's figures. The total of a metric goes through the same getValue, applied to the summary
 * of the series.
 */
import { round } from "es-toolkit";
import { StatsMetric } from "@/services/reports/report-metrics";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getSeriesColor } from "../../charts/chart-colors";
import type { CampaignFigures, CampaignSeries } from "./campaign-figures";

export type CampaignMetric = ChartMetric<CampaignSeries> & { color: string; statsKey: string };

const define = (metric: Omit<CampaignMetric, "total">): CampaignMetric => ({
  ...metric,
  // Takes the summary instead of adding up the records, since a sum of daily rates would be
  // meaningless.
  total: (_records, _row, { summary }) => metric.getValue(summary),
});

/** As a percentage, like its target and its statistics. */
const toRatePercent = ({ conversionRate }: Pick<CampaignFigures, "conversionRate">): number =>
  Math.min(100, round(conversionRate * 100, 2));

/**
 * Takes the currency because only the sales metric depends on it. The rate is a percentage with
 * two decimals: 4 interactions from 15 displays give 26.67. One display can lead to several
 * interactions, so the rate is capped at 100.
 */
export const getCampaignMetrics = (currency: string) => ({
  conversionRate: define({
    label: "Conversion rate",
    exportLabel: "conversion_rate",
    color: getSeriesColor(0),
    statsKey: StatsMetric.CampaignsConversion,
    getValue: toRatePercent,
    units: "percent",
    percentageOptions: { decimals: 2 },
  }),
  impressions: define({
    label: "Displays",
    labelOne: "Display",
    exportLabel: "displays",
    color: getSeriesColor(0),
    statsKey: StatsMetric.CampaignsConversionImpressions,
    getValue: ({ impressions }) => impressions,
  }),
  interactions: define({
    label: "Interactions",
    labelOne: "Interaction",
    exportLabel: "interactions",
    color: getSeriesColor(1),
    statsKey: StatsMetric.CampaignsConversionInteractions,
    getValue: ({ interactions }) => interactions,
  }),
  totalSales: define({
    label: "Total sales",
    exportLabel: "total_sales",
    color: getSeriesColor(2),
    statsKey: StatsMetric.CampaignsConversionTotalSales,
    getValue: ({ totalSales }) => round(totalSales, 2),
    units: "money",
    currency,
  }),
});
