/*
 * Charts the conversion rate over time and lists the rates together with the underlying counts in
 * a breakdown. Metrics and rows are built once, in two fixed sets, and hasQualification picks the
 * set to hand to the time series card. Rates and counts differ in their totals: a rate takes its
 * total from the report's summary, a count adds up its records.
 */
import type { LeadsConversionResult } from "@/services/reports/leads-conversion.get";
import { TargetMetric } from "@/services/reports/report-metrics";
import { type BreakdownRow, sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { NoDataEmptyStateVariant } from "../../cards/empty/empty-state-variants";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { SeriesKey } from "../../charts/legend/SeriesKey";
import { ReportName } from "../../report-names";
import { PERCENT_TARGET } from "../percent-target";
import { LEAD_TYPES } from "./leads-figures";

/**
 * The same key reads a rate from a record and from the summary, so a rate's field has to exist in
 * both.
 */
type Field = keyof LeadsConversionResult["records"][string];

const defineRate = (label: string, field: Field, color: string): ChartMetric<LeadsConversionResult> => ({
  label,
  color,
  exportLabel: field,
  statsKey: field,
  // A rate without engaged visitors has no denominator, so it is left undefined rather than drawn
  // as 0. With 8 engaged visitors and no value in the field, it is 0.
  getValue: (record) => (record.engaged_visits ? (record[field] ?? 0) : undefined),
  // Rates of single records can't be added or averaged: 1 lead of 2 visitors and then 0 of 8 are
  // 50% and 0%, but 10% overall.
  total: (_records, _row, { summary }) => summary?.[field] ?? 0,
  units: "percent",
  percentageOptions: { decimals: 2 },
});

const defineCount = (label: string, field: Field): BreakdownRow<LeadsConversionResult> => ({
  label,
  exportLabel: field,
  getValue: (record) => record[field] ?? 0,
  total: sumTotal,
});

const RATES = [defineRate("Leads conversion", "leads_conversion", LEAD_TYPES.leads.color)];
/**
 * Takes its colors from LEAD_TYPES, as the legend does, so that lines and legend agree.
 */
const QUALIFIED_RATES = [
  ...RATES,
  defineRate("Qualified leads conversion", "qualified_leads_conversion", LEAD_TYPES.qualified.color),
];
const COUNTS = [
  defineCount("Visitors", "visits"),
  defineCount("Engaged visitors", "engaged_visits"),
  defineCount("Leads", "leads_added"),
];

const LEGEND = Object.values(LEAD_TYPES);

const LEADS_ONLY = { metrics: RATES, rows: [...RATES, ...COUNTS] };
const WITH_QUALIFIED = {
  metrics: QUALIFIED_RATES,
  rows: [...QUALIFIED_RATES, ...COUNTS, defineCount("Qualified leads", "qualified_leads_added")],
};

interface LeadsTimelineCardProps {
  results: LeadsConversionResult[];
  hasQualification: boolean;
  emptyVariant: NoDataEmptyStateVariant | undefined;
}

export function LeadsTimelineCard({ results, hasQualification, emptyVariant }: LeadsTimelineCardProps) {
  // The rates go to both the chart and the breakdown, the counts to the breakdown alone.
  const { metrics, rows } = hasQualification ? WITH_QUALIFIED : LEADS_ONLY;
  // The legend below the chart appears only with qualification, when there are two lines to tell
  // apart. A set emptyVariant also removes the breakdown.
  return (
    <TimeSeriesCard
      title="Conversion over time"
      tooltip="Engaged visitors are those who chatted. Each counts once, on the day of their first chat in the period."
      reportName={ReportName.LeadsConversion}
      {...{ results, metrics }}
      target={{ ...PERCENT_TARGET, metric: TargetMetric.LeadsConversion }}
      legend={false}
      belowChart={hasQualification && <SeriesKey series={LEGEND} />}
      emptyVariant={emptyVariant ?? "leadsConversion"}
      breakdown={!emptyVariant && { rows, seriesColumnSize: 220 }}
    />
  );
}
