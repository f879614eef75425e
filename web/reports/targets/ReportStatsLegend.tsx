import { Text } from "@/design-system/text/Text";
import styles from "./TargetSummary.module.css";

interface ReportStatsLegendProps {
  showTarget?: boolean;
  showTrend?: boolean;
  showAnomaly?: boolean;
}

/** Explains the lines and marks that a chart has besides its series. */
export function ReportStatsLegend({ showTarget, showTrend, showAnomaly }: ReportStatsLegendProps) {
  const entries = [
    { isShown: showTarget, label: "Target", mark: styles["stats-legend__target"] },
    { isShown: showTrend, label: "Trend", mark: styles["stats-legend__trend"] },
    { isShown: showAnomaly, label: "Anomaly", mark: styles["stats-legend__anomaly"] },
  ].filter(({ isShown }) => isShown);
  if (entries.length === 0) return null;
  return (
    <Text as="div" size="xs" data-testid="stats-legend" className={styles["stats-legend"]}>
      {entries.map(({ label, mark }) => (
        <span key={label} className={styles["stats-legend__entry"]}>
          <span className={mark} />
          {label}
        </span>
      ))}
    </Text>
  );
}
