/*
 * Draws a tile for each metric in the summary, in the order of the table's columns. Metrics that
 * the summary leaves out get no tile, and `getLink` decides which values become links.
 */
import { SummaryTile } from "../../cards/SummaryTile";
import { MetricFigure, MetricTrend } from "./MetricFigure";
import { hasValue, METRIC_KEYS, type MetricKey, type SummaryMetrics } from "./performance-figures";

/** Without measurements these aren't zero, but unknown. */
const AVERAGES: MetricKey[] = ["chatSatisfaction", "firstResponseTime"];

interface SummaryMetricTilesProps {
  summary: SummaryMetrics;
  getLink: (key: MetricKey) => string | undefined;
}

export function SummaryMetricTiles({ summary, getLink }: SummaryMetricTilesProps) {
  return METRIC_KEYS.map((key) => {
    const cell = summary[key];
    if (!cell) return null;
    // Without chats, the first response time reads "N/A" but the total reads 0, as a count of zero
    // is a real answer.
    const value =
      AVERAGES.includes(key) && !hasValue(key, cell) ? "N/A" : <MetricFigure cell={cell} link={getLink(key)} />;
    return (
      <SummaryTile key={key} span={3} smallSpan={6} label={cell.label} value={value}>
        <MetricTrend filled cell={cell} />
      </SummaryTile>
    );
  });
}
