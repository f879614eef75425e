/*
 * Presents the two availability statuses as a dot, a label and a total time. The timeline takes
 * its dot and label from here as well, which keeps its wording and colours in line with the
 * legend.
 */
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { formatWorkingTime } from "@/foundation/format/format-duration";
import styles from "./Activity.module.css";
import type { ActivityTotals } from "./activity-days";

export const getStatusLabel = (accepting: boolean) => (accepting ? "Accepting chats" : "Not accepting chats");

/**
 * Carries no text of its own, so whoever renders it has to supply the label.
 */
export function StatusDot({ accepting, big = false }: { accepting: boolean; big?: boolean }) {
  return (
    <span className={classNames(styles.dot, big && styles["dot--big"], accepting ? styles.accepting : styles.away)} />
  );
}

/** The time in each of the two statuses. */
export function StatusTotals({ totals, stacked = false }: { totals: ActivityTotals; stacked?: boolean }) {
  // On screen only the dot's style tells the two times apart. The image role with a label gives
  // screen readers the status in words along with the duration.
  const renderTotal = (accepting: boolean, seconds: number) => (
    <Text
      size="sm"
      role="img"
      aria-label={`${getStatusLabel(accepting)}: ${formatWorkingTime(seconds)}`}
      className={styles.status}
    >
      <StatusDot accepting={accepting} />
      {formatWorkingTime(seconds)}
    </Text>
  );
  return (
    <div className={classNames(styles.totals, stacked && styles["totals--stacked"])}>
      {renderTotal(true, totals.totalSecondsAcceptingChats)}
      {renderTotal(false, totals.totalSecondsNotAcceptingChats)}
    </div>
  );
}

/**
 * The label doubles as the React key, so the two labels must differ.
 */
export function StatusLegend() {
  return (
    <div className={styles.totals}>
      {[true, false].map((accepting) => (
        <Text key={getStatusLabel(accepting)} size="sm" className={styles.status}>
          <StatusDot big accepting={accepting} />
          {getStatusLabel(accepting)}
        </Text>
      ))}
    </div>
  );
}
