/*
 * Pairs a donut chart and its headline figure with a legend of the segments. The same segments
 * feed both the chart and the legend rows.
 */
import { DonutChart } from "../../charts/small/DonutChart";
import type { DonutTileProps } from "../catalogue/tile.types";
import { BreakdownItem } from "./BreakdownItem";
import { OverviewMetric } from "./OverviewMetric";
import styles from "./Tiles.module.css";
import { WidgetBox } from "./WidgetBox";

/** A rate in a donut of the counts that it comes from. */
export function OverviewBreakdownTile({ reportLink, reportName, breakdownSegments, ...figures }: DonutTileProps) {
  // The chart gets whole numbers, while the legend keeps the exact values: 3.7 is drawn as 3. If
  // each segment truncates to 0, as 0.6 does, or there are no segments, the donut is marked as not
  // applicable.
  const data = breakdownSegments.map(({ title, value }) => ({ title, value: Math.trunc(value) }));
  return (
    <WidgetBox {...{ reportLink, reportName }}>
      <div className={styles.donut}>
        <DonutChart
          data={data}
          size={84}
          strokeWidth={6}
          segmentGap={9}
          displayedValue={figures.currentPeriodValue}
          notApplicableData={data.every(({ value }) => value === 0)}
        />
        <OverviewMetric {...figures} currentPeriodValue={null} />
      </div>
      <div className={styles.breakdown}>
        {breakdownSegments.map((segment) => (
          <BreakdownItem key={segment.title} {...segment} />
        ))}
      </div>
    </WidgetBox>
  );
}
