/*
 * Renders a key that pairs each extra mark of a chart with its label, and renders nothing when no
 * such mark is shown. The flags and colours passed in decide which entries appear.
 */
import { Text } from "@/design-system/text/Text";
import styles from "./TargetSummary.module.css";

interface ReportStatsLegendProps {
  showTarget?: boolean;
  /** Of the trends' lines. */
  trendColors?: string[];
  showAnomaly?: boolean;
}

/** Explains the lines and marks that a chart has besides its series. */
export function ReportStatsLegend({ showTarget, trendColors = [], showAnomaly }: ReportStatsLegendProps) {
  // Two trend colours give two swatches before a single "Trend" label. The other entries carry no
  // `colors`, so they fall back to one swatch without an inline border colour.
  const entries = [
    { isShown: showTarget, label: "Target", mark: styles["stats-legend__target"] },
    { isShown: trendColors.length > 0, label: "Trend", mark: styles["stats-legend__trend"], colors: trendColors },
    { isShown: showAnomaly, label: "Anomaly", mark: styles["stats-legend__anomaly"] },
  ].filter(({ isShown }) => isShown);
  if (entries.length === 0) return null;
  return (
    <Text as="div" size="xs" data-testid="stats-legend" className={styles["stats-legend"]}>
      {entries.map(({ label, mark, colors = [undefined] }) => (
        <span key={label} className={styles["stats-legend__entry"]}>
          {colors.map((borderColor) => (
            <span key={borderColor ?? label} className={mark} style={{ borderColor }} />
          ))}
          {label}
        </span>
      ))}
    </Text>
  );
}
