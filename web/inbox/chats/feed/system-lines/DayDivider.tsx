import { useMemo } from "react";
import { Text } from "@/design-system/text/Text";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { daysSince } from "@/foundation/format/date.relative";
import { useDay } from "@/foundation/react/use-now";
import styles from "./DayDivider.module.css";

function getDayLabel(time: string): string {
  const days = daysSince(time);
  if (days === 0) return "Today";
  if (days === 1) return "Yesterday";
  if (days < 7) return formatDate(time, { weekday: "long" });
  return formatDate(time, DateFormat.DateOnlyMedium);
}

export function DayDivider({ time }: { time: string }) {
  const today = useDay();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the label of a day changes at midnight.
  const label = useMemo(() => getDayLabel(time), [time, today]);
  return (
    <Text as="div" size="xs" className={styles.divider}>
      {label}
    </Text>
  );
}
