/*
 * Lists each series as a color square followed by its label, in the given order. The label is also
 * the React key, so the series of one chart need different labels.
 */
import { Text } from "@/design-system/text/Text";
import styles from "./ChartLegend.module.css";
import { SeriesColorSquare } from "./SeriesColorSquare";

interface SeriesKeyProps {
  series: readonly { label: string; color: string }[];
  testId?: string;
}

/** A legend without totals, under a chart whose totals are shown elsewhere. */
export function SeriesKey({ series, testId }: SeriesKeyProps) {
  return (
    <div data-testid={testId} className={styles.key}>
      {series.map(({ label, color }) => (
        <Text key={label} as="span" size="sm" className={styles.legend__label}>
          <SeriesColorSquare color={color} />
          {label}
        </Text>
      ))}
    </div>
  );
}
