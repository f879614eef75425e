/*
 * Draws a row of bars, one for each day, scaled to the highest count. The same text serves as a
 * bar's tooltip and React key and, joined, as the label of the whole image, so the days must
 * differ.
 */
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { formatNumber } from "@/foundation/format/numbers";
import styles from "./ReachGraph.module.css";

interface ReachGraphProps {
  daily: number[];
  days: Temporal.PlainDate[];
  hasLabels?: boolean;
}

/** One bar a day. It is too small to be worth loading the chart library. */
export function ReachGraph({ daily, days, hasLabels = false }: ReachGraphProps) {
  // The floor of 1 avoids 0 / 0 when every count is zero. Counts of 0, 2 and 4 give heights of 0%,
  // 50% and 100%.
  const highest = Math.max(1, ...daily);
  const bars = days.map((day, index) => {
    // `days` decides how many bars there are; a day without a count gets 0.
    const count = daily[index] ?? 0;
    return { day, count, title: `${formatDate(day, DateFormat.DateOnlyMediumNoYear)}: ${formatNumber(count)}` };
  });
  return (
    <div role="img" aria-label={bars.map(({ title }) => title).join(", ")} className={styles.graph}>
      {bars.map(({ day, count, title }) => (
        <div key={title} title={title} className={styles.day}>
          <div className={styles.track}>
            <div className={styles.bar} style={{ height: `${(count / highest) * 100}%` }} />
          </div>
          {hasLabels && formatDate(day, { weekday: "narrow" })}
        </div>
      ))}
    </div>
  );
}
