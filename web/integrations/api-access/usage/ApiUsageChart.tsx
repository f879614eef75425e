import { useMemo } from "react";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import { getSeriesColor } from "@/reports/charts/chart-colors";
import { SeriesKey } from "@/reports/charts/legend/SeriesKey";
import { niceAxisMax } from "@/reports/charts/plot/axis";
import { ReportBarChart } from "@/reports/charts/ReportBarChart";
import { ReportTooltip, ReportTooltipRow } from "@/reports/charts/tooltips/ReportTooltip";
import { formatPeriod } from "./format-period";
import { getDateTotal, type UsagePivot } from "./usage-pivot";

interface ApiUsageChartProps {
  /** Every day or hour of the range, also those without requests. */
  periods: readonly string[];
  pivot: UsagePivot;
  getName: (value: string) => string;
}

const HEIGHT = 280;

export function ApiUsageChart({ periods, pivot, getName }: ApiUsageChartProps) {
  const { rows } = pivot;
  const data = useMemo(
    () =>
      periods.map((date) => ({
        date,
        ...Object.fromEntries(rows.map(({ byDate }, at) => [`series${at}`, byDate[date] ?? 0])),
      })),
    [periods, rows],
  );
  const keys = useMemo(() => rows.map((_, at) => `series${at}`), [rows]);
  const names = rows.map(({ name }) => getName(name));

  function renderTooltip(date: string) {
    return (
      <ReportTooltip header={<Text bold>{formatPeriod(date)}</Text>}>
        <ReportTooltipRow value={formatNumber(getDateTotal(pivot, date))}>Total requests</ReportTooltipRow>
        {rows.map(
          ({ name, byDate }, at) =>
            Boolean(byDate[date]) && (
              <ReportTooltipRow key={name} color={getSeriesColor(at)} value={formatNumber(byDate[date] ?? 0)}>
                {names[at]}
              </ReportTooltipRow>
            ),
        )}
      </ReportTooltip>
    );
  }

  return (
    <>
      <ReportBarChart
        key={`${periods[0]} ${periods.at(-1)} ${periods.length}`}
        ariaLabel="API usage stacked bar chart"
        height={HEIGHT}
        data={data}
        keys={keys}
        seriesNames={names}
        indexBy="date"
        stacked
        columnHover
        minValue={0}
        maxValue={niceAxisMax(Math.max(0, ...periods.map((date) => getDateTotal(pivot, date))))}
        formatBottomAxis={formatPeriod}
        tooltipRenderer={renderTooltip}
      />
      <SeriesKey series={names.map((label, at) => ({ label, color: getSeriesColor(at) }))} />
    </>
  );
}
