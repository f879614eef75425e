/*
 * Assembles the card of a report over time. `useTimeSeries` turns the results and metrics into one
 * model, and the legend, target summary and chart all read that model, so their colors, formats
 * and totals agree. The breakdown table works from the results and metrics directly. An empty
 * model swaps the chart for an empty state and drops the legend, while the breakdown stays unless
 * the card hides it.
 */
import { isValidElement } from "react";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import type { ReportResult } from "@/services/reports/reports.types";
import { ChartLegend } from "../../charts/legend/ChartLegend";
import { getArchiveFilters } from "../../charts/record-dates";
import { useHasArchiveLinks } from "../../filters/applied-filters";
import { ReportHighlightScope } from "../../targets/ReportHighlightScope";
import { TargetSummary } from "../../targets/TargetSummary";
import { BreakdownTableV2 } from "../breakdown/BreakdownTableV2";
import { ChartCard, ChartCardTooltip } from "../ChartCard";
import { NoDataEmptyState } from "../empty/NoDataEmptyState";
import { getSeriesRangeLabel, SeriesFilters } from "../SeriesFilters";
import { TimeSeriesChart } from "./TimeSeriesChart";
import type { TimeSeriesCardProps } from "./time-series.types";
import { useTimeSeries } from "./use-time-series";

/** A report's figures over time: chart, legend, target, comparison, breakdown, links and empty state. */
export function TimeSeriesCard<Result extends ReportResult<unknown>>(props: TimeSeriesCardProps<Result>) {
  // Turns archive links off for the whole card when they aren't available, and otherwise keeps
  // `true` or "bars". Pass `card` on, not `props`, or the chart would still link its bars.
  const card = { ...props, linksToArchive: useHasArchiveLinks() && props.linksToArchive };
  const { title, tooltip, subtitle, aboveChart, reportName, metrics, linksToArchive, breakdown } = card;
  const model = useTimeSeries(card);
  const { results, distribution, series, isEmpty, target, bestWorst } = model;

  // With one metric the entries differ by range; with several, by metric first.
  const isSingleMetric = metrics.length === 1;
  // One entry per series: two metrics with one comparison give four entries. With one metric the
  // range is the label; with several, the metric is the label and the range moves to the filters
  // line.
  const legend = series.map(({ name, result, resultIndex, metric, color, total, format }) => {
    // The metric's filters come last, so they win where both set the same key.
    const filters = { ...getArchiveFilters(result.request), ...metric.archiveFilters };
    const metricLabel = (
      <>
        {metric.label}
        <ChartCardTooltip label={`About ${metric.label}`} placement="top">
          {metric.description}
        </ChartCardTooltip>
      </>
    );
    // Only `true` links the totals, as "bars" is truthy but limited to the chart. The metric must
    // also be a plain count, because a duration or a percentage has no matching number of chats to
    // open.
    return (
      <ChartLegend
        key={name}
        {...{ color, total }}
        customFormatTotal={format}
        displayDetails={series.length > 1}
        label={isSingleMetric ? getSeriesRangeLabel(results, resultIndex) : metricLabel}
        filters={<SeriesFilters results={results} index={resultIndex} withRange={!isSingleMetric} />}
        linkTo={
          linksToArchive === true && (metric.units ?? "numbers") === "numbers"
            ? buildChatArchiveLink({ filters })
            : undefined
        }
      />
    );
  });

  // The target belongs to the first metric, so its values take the format of the first series. The
  // spread follows `editSuffix`, which lets the card's own target settings override the suffix.
  const summary = card.target && target && (
    <TargetSummary
      editSuffix={card.target.unit === "seconds" ? "s" : undefined}
      {...card.target}
      formatValue={series[0]?.format}
      {...{ target, bestWorst, distribution, reportName }}
    />
  );

  // `headerRight` takes the place of the target summary, and `legend` that of the built entries.
  // For the breakdown, the element check must come first: an element is an object too, and would
  // otherwise be spread into the table as settings. A settings object is spread last, so it can
  // override even the rows.
  return (
    <ReportHighlightScope>
      <ChartCard
        {...{ title, tooltip, subtitle, aboveChart }}
        loading={card.isFetching}
        headerMargin={card.headerMargin}
        legend={!isEmpty && (card.legend ?? legend)}
        headerRight={card.headerRight ?? summary}
        chart={
          isEmpty ? (
            (card.emptyState ?? <NoDataEmptyState variant={card.emptyVariant} reportName={reportName} />)
          ) : (
            <TimeSeriesChart card={card} model={model} />
          )
        }
        breakdown={
          isValidElement(breakdown)
            ? breakdown
            : breakdown !== false &&
              !(isEmpty && card.hidesEmptyBreakdown) && (
                <BreakdownTableV2 data={results} rows={metrics} reportName={reportName} {...breakdown} />
              )
        }
      />
    </ReportHighlightScope>
  );
}
