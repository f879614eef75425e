/*
 * Draws sales conversion in two ways: one bar per kind of visit for the whole range, and lines
 * over time. Both take their datasets in the order of SALES_CONVERSION_DATASETS and scale the axis
 * to the largest rate they show. The bars read the summary of the first result, while the lines go
 * through the records of all results. Bars can be highlighted from outside, by the dataset whose
 * card is active.
 */
import { useMemo } from "react";
import { formatNumber, plural } from "@/foundation/format/numbers";
import type { SalesConversionResult } from "@/services/reports/reports.types";
import type { NoDataEmptyStateVariant } from "../../cards/empty/empty-state-variants";
import { getSeriesRangeLabel } from "../../cards/SeriesFilters";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { SeriesKey } from "../../charts/legend/SeriesKey";
import { ReportChart } from "../../charts/ReportChart";
import {
  getChats,
  getConversion,
  getSales,
  SALES_CONVERSION_CHART_COLORS,
  SALES_CONVERSION_DATASETS,
  type SalesConversionDataset,
  SalesConversionGradient,
} from "../../charts/sales-conversion-datasets";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { ReportName } from "../../report-names";
import { formatConversion, getConversionAxis, getMeasuredConversion } from "./sales-conversion";

const LEGEND = SALES_CONVERSION_DATASETS.map(({ label, swatch }) => ({ label, color: swatch }));

interface TotalsChartProps {
  results: SalesConversionResult[];
  highlighted: SalesConversionDataset | undefined;
}

export function SalesConversionTotalsChart({ results, highlighted }: TotalsChartProps) {
  const summary = results[0]?.summary;
  const at = getSeriesRangeLabel(results, 0);
  // Each dataset becomes a series of its own with a single record, which is why the highlight
  // below varies the series index and keeps the record index at 0. The record carries its dataset
  // along so that the tooltip can find the figures again.
  const series = useMemo(
    () =>
      SALES_CONVERSION_DATASETS.map((dataset) => ({
        name: dataset.label,
        records: [{ label: at, value: getConversion(dataset, summary), data: { at, dataset } }],
      })),
    [summary, at],
  );
  // Uses getConversion, which gives a number even without visits. The undefined of
  // getMeasuredConversion would turn the maximum into NaN.
  const axis = getConversionAxis(Math.max(...SALES_CONVERSION_DATASETS.map((one) => getConversion(one, summary))));

  function renderTooltip(dataset: SalesConversionDataset) {
    const [visits, sales] = [getChats(dataset, summary), getSales(dataset, summary)];
    return (
      <ReportTooltip header={at}>
        <ReportTooltipRow color={dataset.color} value={formatConversion(dataset, summary)}>
          {dataset.label}
        </ReportTooltipRow>
        <ReportTooltipRow value={formatNumber(visits)}>{plural(visits, "Visit", "Visits")}</ReportTooltipRow>
        <ReportTooltipRow value={formatNumber(sales)}>{plural(sales, "Sale", "Sales")}</ReportTooltipRow>
      </ReportTooltip>
    );
  }

  // The highlighted dataset is looked up with indexOf, which compares by identity, so it has to be
  // an object from SALES_CONVERSION_DATASETS and not a copy.
  return (
    <>
      <ReportChart
        {...axis}
        title="Sales conversion totals"
        data={series}
        forceBar
        height={350}
        barPadding={0.1}
        barGap={24}
        defaultMargin={{ bottom: 0 }}
        allowFractionalAxis={axis.customMaxValue < 1}
        overrideColors={SALES_CONVERSION_CHART_COLORS}
        svgDefs={<SalesConversionGradient />}
        highlightedRecord={
          highlighted && { seriesIndex: SALES_CONVERSION_DATASETS.indexOf(highlighted), recordIndex: 0 }
        }
        recordTooltip={({ data }) => renderTooltip(data.dataset)}
      />
      <SeriesKey series={LEGEND} testId="sales-conversion-total-chart-legend" />
    </>
  );
}

const TIMELINE_METRICS = SALES_CONVERSION_DATASETS.map(
  (dataset): ChartMetric<SalesConversionResult> => ({
    label: dataset.label,
    exportLabel: dataset.id,
    color: dataset.color,
    statsKey: dataset.conversion,
    getValue: (record) => getMeasuredConversion(dataset, record),
    // The total comes from the summary because rates can't be added or averaged. One sale in 10
    // visits (10%) and one in 90 (1.11%) make 2 in 100, which is 2%, while the average of the two
    // rates would be 5.56%.
    total: (_records, _row, { summary }) => getMeasuredConversion(dataset, summary),
    units: "percent",
    percentageOptions: { decimals: 2 },
  }),
);

interface TimelineChartProps {
  results: SalesConversionResult[];
  isFetching: boolean;
  isEmpty: boolean;
  emptyVariant: NoDataEmptyStateVariant;
}

export function SalesConversionTimelineChart(card: TimelineChartProps) {
  const conversions = card.results
    .flatMap(({ records }) => Object.values(records))
    .flatMap((record) => SALES_CONVERSION_DATASETS.map((dataset) => getConversion(dataset, record)));
  // The 0 covers the time before any records exist: Math.max without arguments is -Infinity, which
  // is no use as the top of an axis.
  const axis = getConversionAxis(Math.max(0, ...conversions));
  return (
    <TimeSeriesCard
      {...card}
      title="Conversion over time"
      reportName={ReportName.SalesConversion}
      metrics={TIMELINE_METRICS}
      legend={false}
      chart={{ ...axis, title: "Sales conversion", forceLine: true, allowFractionalAxis: axis.customMaxValue <= 1 }}
      belowChart={<SeriesKey series={LEGEND} testId="sales-conversion-timeline-chart-legend" />}
    />
  );
}
