/*
 * Draws the pivot as a stacked bar chart with a legend: a bar for each date and a series for each
 * row. Series are matched by position, so the data, keys, names and colors all have to follow the
 * order of `rows`. The tooltip and the legend look up a row's name and color by that same index.
 */
import { useMemo } from "react";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import { getSeriesColor } from "@/reports/charts/chart-colors";
import { SeriesKey } from "@/reports/charts/legend/SeriesKey";
import { niceAxisMax } from "@/reports/charts/plot/axis";
import { ReportBarChart } from "@/reports/charts/ReportBarChart";
import { ReportTooltip, ReportTooltipRow } from "@/reports/charts/tooltips/ReportTooltip";
import { UsageGroup, UsageStatus } from "@/services/platform-dashboard/platform-dashboard.types";
import { formatPeriod } from "./format-period";
import { getDateTotal, type UsagePivot } from "./usage-pivot";

interface ApiUsageChartProps {
  pivot: UsagePivot;
  group: UsageGroup;
  getName: (value: string) => string;
}

const HEIGHT = 280;

const STATUS_COLORS: Record<string, string> = {
  [UsageStatus.SUCCESSFUL]: "var(--categorical-1color-color2)",
  [UsageStatus.FAILED]: "var(--sequential-red-500)",
  [UsageStatus.UNKNOWN]: "var(--sequential-gray-500)",
};

export function ApiUsageChart({ pivot, group, getName }: ApiUsageChartProps) {
  const { dates, rows } = pivot;
  // Keys by position can't clash with `date`, which sits in the same object. Two rows with 3
  // requests and none on a date give `series0: 3` and `series1: 0`.
  const data = useMemo(
    () =>
      dates.map((date) => ({
        date,
        ...Object.fromEntries(rows.map(({ byDate }, at) => [`series${at}`, byDate[date] ?? 0])),
      })),
    [dates, rows],
  );
  const keys = useMemo(() => rows.map((_, at) => `series${at}`), [rows]);
  const names = rows.map(({ name }) => getName(name));
  // A status keeps its color whichever rows are present. Other groups, and a status without an
  // entry, are colored by position.
  const colors = rows.map(
    ({ name }, at) => (group === UsageGroup.RESPONSE_STATUS && STATUS_COLORS[name]) || getSeriesColor(at),
  );

  // Leaves out the rows without requests on that date, but heads the list with the date's total.
  function renderTooltip(date: string) {
    return (
      <ReportTooltip header={<Text bold>{formatPeriod(date)}</Text>}>
        <ReportTooltipRow value={formatNumber(getDateTotal(pivot, date))}>Total requests</ReportTooltipRow>
        {rows.map(
          ({ name, byDate }, at) =>
            Boolean(byDate[date]) && (
              <ReportTooltipRow key={name} color={colors[at]} value={formatNumber(byDate[date] ?? 0)}>
                {names[at]}
              </ReportTooltipRow>
            ),
        )}
      </ReportTooltip>
    );
  }

  // The key holds the first date, the last date and their count, so another range mounts a new
  // chart instead of updating the old one. Bars are stacked, so the axis has to fit the highest
  // total of a date and not the highest single value. The 0 in `Math.max` prevents minus infinity
  // when there are no dates.
  return (
    <>
      <ReportBarChart
        key={`${dates[0]} ${dates.at(-1)} ${dates.length}`}
        ariaLabel="API usage stacked bar chart"
        height={HEIGHT}
        data={data}
        keys={keys}
        colors={colors}
        seriesNames={names}
        indexBy="date"
        stacked
        columnHover
        minValue={0}
        maxValue={niceAxisMax(Math.max(0, ...dates.map((date) => getDateTotal(pivot, date))))}
        formatBottomAxis={formatPeriod}
        tooltipRenderer={renderTooltip}
      />
      <SeriesKey series={names.map((label, at) => ({ label, color: colors[at] ?? getSeriesColor(at) }))} />
    </>
  );
}
