/*
 * Shows resolved conversations over time for the current range and, if given, the previous one,
 * with the resolution rate beside them. Two metrics describe how a record is read, summed and
 * exported; the chart draws just the count, while the tooltip and the breakdown list both. Colours
 * go by the position of a range in results, so the legend and the tooltip agree as long as the
 * order is kept.
 */
import { round } from "es-toolkit";
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import { sumTotal } from "../cards/breakdown/breakdown-rows";
import { getSeriesRangeLabel } from "../cards/SeriesFilters";
import { TimeSeriesCard } from "../cards/time-series/TimeSeriesCard";
import type { ChartMetric } from "../cards/time-series/time-series.types";
import { COMPARISON_PALETTE, getSeriesColor } from "../charts/chart-colors";
import { ChartLegend } from "../charts/legend/ChartLegend";
import { PeriodsTooltip } from "../charts/tooltips/PeriodsTooltip";
import { getShare } from "../query/ai-resolution-rate";
import { ReportName } from "../report-names";
import { Trend } from "../targets/Trend";
import styles from "./AiAgentReport.module.css";
import type { AiResolutionResult } from "./ai-resolution-results";

const RESOLUTIONS: ChartMetric<AiResolutionResult> = {
  label: "AI resolution",
  exportLabel: "ai_resolution",
  getValue: ({ resolved }) => resolved,
  total: sumTotal,
};
const RATE: ChartMetric<AiResolutionResult> = {
  label: "Resolution rate",
  exportLabel: "resolution_rate",
  units: "percentage",
  getValue: ({ resolved, total }) => getShare(resolved, total),
  // The share is a fraction, but the export holds a percentage with two decimals: 2 of 3 becomes
  // 66.67.
  getExportValue: ({ resolved, total }) => round(getShare(resolved, total) * 100, 2),
  // Derived from the summed counts, since rates can't be added: 1 of 2 and 9 of 10 make 10 of 12,
  // about 83%, and not 140%.
  total: (_records, _row, { resolved, total }) => getShare(resolved, total),
};
const METRICS = [RESOLUTIONS];
/**
 * The spread makes a copy of the first metric for its plural label. RATE has to stay the same
 * object, because getRowColor recognizes it by identity.
 */
const TOOLTIP_ROWS = [{ ...RESOLUTIONS, label: "AI resolutions" }, RATE];
const BREAKDOWN = { rows: [RESOLUTIONS, RATE], exportFilenamePrefix: "ai_resolution", seriesColumnSize: 160 };

const getRangeColor = (index: number) => getSeriesColor(index, COMPARISON_PALETTE);
/**
 * A rate belongs to the count above it and gets no colour of its own.
 */
const getRowColor = (row: unknown, index: number) => (row === RATE ? undefined : getRangeColor(index));

interface AiResolutionCardProps {
  /** The current range, then the previous one. */
  results: AiResolutionResult[];
  /** The change of the resolution rate, in percentage points. */
  rateDifference: number;
  isFetching: boolean;
}

export function AiResolutionCard({ results, rateDifference, isFetching }: AiResolutionCardProps) {
  // Empty means that no range has a conversation. Conversations without a resolution still count,
  // so a chart of zeros can be shown.
  const isEmpty = results.every(({ total }) => total === 0);
  // The change of the rate needs a rate on both sides: with totals of 0 and 5 the card is not
  // empty, yet the trend is left out.
  const isComparable = results.every(({ total }) => total > 0);
  // Entry 0 is the current range and the only one with a trend. A range without conversations
  // shows no rate, as there is nothing to divide by.
  const legend = results.map((result, index) => (
    <ChartLegend
      key={getRangeColor(index)}
      color={getRangeColor(index)}
      total={result.resolved}
      label={getSeriesRangeLabel(results, index)}
      displayDetails={results.length === 2}
      totalDetail={
        result.total > 0 && (
          <>
            <Text semiBold className={styles.rate}>
              Resolution rate {formatPercentage(getShare(result.resolved, result.total))}
            </Text>
            {index === 0 && isComparable && <Trend filled bold unit="percentage" value={rateDifference} />}
          </>
        )
      }
    />
  ));
  return (
    <TimeSeriesCard
      {...{ results, isFetching, isEmpty, legend }}
      title="AI resolution"
      tooltip={
        <>
          An AI resolution is a conversation where the AI Agent fully answers at least one customer question.{" "}
          <Button
            kind="link-inverted"
            size="sm"
            href={helpArticleUrl(HelpArticle.AI_AGENT_RESOLUTIONS)}
            target="_blank"
            rel="noopener noreferrer"
          >
            Learn more
          </Button>
        </>
      }
      reportName={ReportName.AiAgentPerformance}
      metrics={METRICS}
      emptyVariant="aiAgent"
      headerRight={
        !isEmpty && (
          <RouteButton to="/inbox/ai-agent/solved" kind="secondary" size="sm">
            See solved chats
          </RouteButton>
        )
      }
      chart={{
        // The same index is used for both ranges, so the tooltip compares records by their place
        // in the range and not by date.
        recordTooltip: ({ recordIndex }) => (
          <PeriodsTooltip {...{ results, recordIndex }} rows={TOOLTIP_ROWS} getColor={getRowColor} />
        ),
      }}
      breakdown={BREAKDOWN}
    />
  );
}
