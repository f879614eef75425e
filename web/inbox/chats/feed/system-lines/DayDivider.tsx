/*
 * Labels a day in the feed relative to the current date, and works the label out again when either
 * the time or today's date changes.
 */
import { useMemo } from "react";
import { Text } from "@/design-system/text/Text";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { dateDiff } from "@/foundation/format/date.relative";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import styles from "./DayDivider.module.css";

function getDayLabel(time: string, today: Temporal.PlainDate): string {
  const days = dateDiff(time, { unit: "days", base: today });
  if (days === 0) return "Today";
  if (days === 1) return "Yesterday";
  // Two to six days back gives a weekday name; at 7 the same weekday comes round again, so the
  // date is shown instead.
  if (days < 7) return formatDate(time, { weekday: "long" });
  return formatDate(time, DateFormat.DateOnlyMedium);
}

export function DayDivider({ time }: { time: string }) {
  const { date: today } = useCurrentDate();
  const label = useMemo(() => getDayLabel(time, today), [time, today]);
  return (
    <Text as="div" size="xs" className={styles.divider}>
      {label}
    </Text>
  );
}
