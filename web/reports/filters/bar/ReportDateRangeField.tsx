/*
 * Shows the report calendar in a labelled section and hands each picked range straight to
 * `onChange`. The calendar gets its idea of today from `getNow`, or from the system clock without
 * it.
 */
import { useId, useMemo } from "react";
import { Text } from "@/design-system/text/Text";
import { dateToPlainDate } from "@/foundation/format/date.convert";
import type { DateRange } from "@/foundation/format/date-range";
import { RangeCalendar } from "./RangeCalendar";
import styles from "./ReportFilters.module.css";

interface ReportDateRangeFieldProps {
  range: DateRange;
  onChange: (range: DateRange) => void;
  getNow?: () => Date;
  initialSelectedOptionId?: string;
}

/** A range as a field of a form. */
export function ReportDateRangeField({ onChange, getNow, ...calendar }: ReportDateRangeFieldProps) {
  const labelId = useId();
  // Kept until `getNow` changes, so the presets don't shift between renders. A `getNow` written
  // inline is a new function each time and has today worked out on every render.
  const today = useMemo(() => dateToPlainDate(getNow?.() ?? new Date()), [getNow]);
  return (
    <section aria-labelledby={labelId}>
      <Text as="div" id={labelId} size="sm" className={styles.field__label}>
        Date range
      </Text>
      <div className={styles.field__calendar}>
        <RangeCalendar {...calendar} today={today} onSelect={onChange} />
      </div>
    </section>
  );
}
