import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import { sumTotal } from "../cards/breakdown/breakdown-rows";
import { getSeriesRangeLabel } from "../cards/SeriesFilters";
import { TimeSeriesCard } from "../cards/time-series/TimeSeriesCard";
import type { ChartMetric } from "../cards/time-series/time-series.types";
import { COMPARISON_PALETTE, getSeriesColor } from "../charts/chart-colors";
import { ChartLegend } from "../charts/legend/ChartLegend";
import { SeriesColorSquare } from "../charts/legend/SeriesColorSquare";
import { formatRecordDate, getRecordKeys } from "../charts/record-dates";
import { RouteButton } from "../links/RouteButton";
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
  total: (_records, _row, { resolved, total }) => getShare(resolved, total),
};
const METRICS = [RESOLUTIONS];
const BREAKDOWN = { rows: [RESOLUTIONS, RATE], exportFilenamePrefix: "ai_resolution", seriesColumnSize: 160 };

const getRangeColor = (index: number) => getSeriesColor(index, COMPARISON_PALETTE);
const formatRate = ({ resolved, total }: Pick<AiResolutionResult, "resolved" | "total">) =>
  formatPercentage(getShare(resolved, total));

/** The records at one position of both ranges, side by side. */
function RecordTooltip({ results, recordIndex }: { results: AiResolutionResult[]; recordIndex: number }) {
  const columns = results.flatMap((result, index) => {
    const at = getRecordKeys(result)[recordIndex] ?? "";
    const record = result.records[at];
    if (!record) return [];
    return {
      ...record,
      color: getRangeColor(index),
      date: formatRecordDate(at, result.request.distribution, { withYear: true }),
    };
  });
  return (
    <Text as="table" className={styles.tooltip}>
      <thead>
        <tr>
          <td />
          {columns.map(({ color, date }) => (
            <th key={color} scope="col">
              <SeriesColorSquare color={color} /> {date}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        <tr>
          <th scope="row">AI resolutions</th>
          {columns.map(({ color, resolved }) => (
            <td key={color}>{formatNumber(resolved)}</td>
          ))}
        </tr>
        <tr>
          <th scope="row">Resolution rate</th>
          {columns.map((column) => (
            <td key={column.color}>{formatRate(column)}</td>
          ))}
        </tr>
      </tbody>
    </Text>
  );
}

interface AiResolutionCardProps {
  /** The current range, then the previous one. */
  results: AiResolutionResult[];
  /** The change of the resolution rate, in percentage points. */
  rateDifference: number;
  isFetching: boolean;
}

export function AiResolutionCard({ results, rateDifference, isFetching }: AiResolutionCardProps) {
  const isEmpty = results.every(({ total }) => total === 0);
  const isComparable = results.every(({ total }) => total > 0);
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
              Resolution rate {formatRate(result)}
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
      chart={{ recordTooltip: ({ recordIndex }) => <RecordTooltip {...{ results, recordIndex }} /> }}
      breakdown={BREAKDOWN}
    />
  );
}
