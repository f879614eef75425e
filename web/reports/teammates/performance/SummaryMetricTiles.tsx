import { SummaryTile } from "../../cards/SummaryTile";
import { Trend } from "../../targets/Trend";
import { MetricFigure } from "./MetricFigure";
import { hasValue, METRIC_KEYS, METRICS, type MetricKey, type SummaryMetrics } from "./performance-figures";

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
    const { label, unit, differenceValue } = cell;
    const value =
      AVERAGES.includes(key) && !hasValue(key, cell) ? "N/A" : <MetricFigure cell={cell} link={getLink(key)} />;
    return (
      <SummaryTile key={key} span={3} {...{ label, value }}>
        {differenceValue ? (
          <Trend filled bold value={differenceValue} unit={unit} invertedTrend={METRICS[key].invertedTrend} />
        ) : null}
      </SummaryTile>
    );
  });
}
