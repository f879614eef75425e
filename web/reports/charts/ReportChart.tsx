import { range } from "es-toolkit";
import { type ReactNode, useMemo } from "react";
import type { ChartActivationEvent, PlotProps, RecordPosition, ReportChartSeries } from "./chart.types";
import { LineChart } from "./LineChart";
import { largestStackTotal, niceAxisMax, recordValue } from "./plot/axis";
import { ReportBarChart } from "./ReportBarChart";

export interface ActiveRecord<Data> extends RecordPosition {
  data: Data;
  isLine: boolean;
}

type SharedProps = Pick<
  PlotProps,
  | "height"
  | "defaultMargin"
  | "allowFractionalAxis"
  | "markers"
  | "highlightedRecord"
  | "dimAllRecords"
  | "anomalies"
  | "trend"
  | "trends"
  | "svgDefs"
>;

export interface ReportChartProps<Data> extends SharedProps {
  title: string;
  /** Memoize it: an hourly report has thousands of records. */
  data: ReportChartSeries<Data>[];
  overrideColors?: readonly string[];
  forceLine?: boolean;
  forceBar?: boolean;
  /** Stacks the bars, for series that are the parts of one whole. Otherwise they stand side by side. */
  stacked?: boolean;
  barPadding?: number;
  /** Pixels between the bars of one category. */
  barGap?: number;
  customMaxValue?: number;
  /** Rounds the largest value up to the top of the axis. */
  getAxisMax?: (largest: number) => number;
  customLeftAxisFormat?: (value: number) => string;
  recordTooltip?: (record: ActiveRecord<Data>) => ReactNode;
  /** Lets the pointer enter a line's tooltip. By default, whenever the records lead somewhere. */
  hasTooltipLinks?: boolean;
  onRecordBarClick?: (record: ActiveRecord<Data>, event: ChartActivationEvent) => void;
}

/** Three months of days still fit as bars. */
const MAX_BARS = 93;

/** The hour of "5 Mar, 2 PM" goes on a line of its own. */
const splitLabel = (label: string) => label.split(", ");

/** The series of a report as bars, or as lines when there are too many records for bars. */
export function ReportChart<Data extends { at: string }>({
  title,
  data,
  overrideColors,
  forceLine = false,
  forceBar = false,
  stacked = false,
  barPadding,
  barGap,
  customMaxValue,
  getAxisMax = niceAxisMax,
  customLeftAxisFormat,
  recordTooltip,
  onRecordBarClick,
  hasTooltipLinks = onRecordBarClick !== undefined,
  ...shared
}: ReportChartProps<Data>) {
  const recordCount = Math.max(0, ...data.map(({ records }) => records.length));
  const isLine = forceLine || (!forceBar && recordCount > MAX_BARS);

  const chart = useMemo(() => {
    const stacks = stacked && !isLine ? [data] : data.map((series) => [series]);
    const names = data.map(({ name }, index) => name ?? (data.length > 1 ? `Series ${index + 1}` : title));
    const toRow = (index: number) => {
      const records = data.map((series) => series.records[index]);
      const values = records.flatMap((record, key) => (record ? [[key, recordValue(record.value)]] : []));
      return { ...Object.fromEntries(values), label: records.find(Boolean)?.label };
    };
    const toLine = ({ records }: ReportChartSeries<Data>, index: number) => ({
      id: names[index] ?? title,
      data: records.map(({ label, value }) => ({ x: label, y: recordValue(value) })),
    });
    return {
      names,
      keys: data.map((_, index) => String(index)),
      largest: Math.max(0, ...stacks.map(largestStackTotal)),
      lines: isLine ? data.map(toLine) : [],
      rows: isLine ? [] : range(recordCount).map(toRow),
    };
  }, [data, title, stacked, isLine, recordCount]);

  function withRecord<Result>(position: RecordPosition, action: (record: ActiveRecord<Data>) => Result) {
    const { seriesIndex, recordIndex } = position;
    const record = data[seriesIndex]?.records[recordIndex];
    return record && action({ seriesIndex, recordIndex, data: record.data, isLine });
  }

  const markerValues = shared.markers?.map(({ value }) => value) ?? [];
  const plot = {
    ...shared,
    ariaLabel: title,
    colors: overrideColors,
    maxValue: customMaxValue ?? getAxisMax(Math.max(chart.largest, ...markerValues)),
    formatLeftAxis: customLeftAxisFormat,
    formatBottomAxis: splitLabel,
  };
  if (isLine) {
    return (
      <LineChart
        {...plot}
        data={chart.lines}
        curve="monotoneX"
        isTooltipInteractive={hasTooltipLinks && recordCount <= MAX_BARS}
        tooltipRenderer={recordTooltip && ((position) => withRecord(position, recordTooltip))}
      />
    );
  }
  return (
    <ReportBarChart
      {...plot}
      data={chart.rows}
      keys={chart.keys}
      seriesNames={chart.names}
      indexBy="label"
      stacked={stacked}
      padding={barPadding}
      innerPadding={barGap}
      tooltipRenderer={recordTooltip && ((_, position) => withRecord(position, recordTooltip))}
      onBarClick={
        onRecordBarClick && ((position, event) => withRecord(position, (record) => onRecordBarClick(record, event)))
      }
    />
  );
}
