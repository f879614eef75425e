/*
 * Defines the archive's date filter: the preset ids and labels, the bounds they cover and the
 * texts that describe them. Presets and custom periods are widened to whole days, while a span of
 * minutes or hours ends at the moment it is created. Bounds are worked out from the current time,
 * so the same id gives other dates on another day. `findArchiveDateRange` goes the opposite way,
 * from bounds to a preset.
 */
import { CUSTOM_PERIOD } from "@/design-system/range-date-picker/default-range-presets";
import { dateToPlainDate, plainDateToDate } from "@/foundation/format/date.convert";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import { MS_PER_HOUR, MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { plural } from "@/foundation/format/numbers";

/** Links and saved views store these ids. */
export const ArchiveDateRange = {
  Today: "today",
  Yesterday: "yesterday",
  Last7Days: "last_7_days",
  Last30Days: "last_30_days",
  CreatedInLast: "created_in_last",
  LastMonth: "last_month",
  CurrentMonth: "current_month",
  CustomPeriod: "custom_period",
} as const;
export type ArchiveDateRange = (typeof ArchiveDateRange)[keyof typeof ArchiveDateRange];

export const ARCHIVE_DATE_RANGE_LABELS: Record<ArchiveDateRange, string> = {
  today: DATE_PERIODS.today.label,
  yesterday: DATE_PERIODS.yesterday.label,
  last_7_days: DATE_PERIODS.last_7_days.label,
  last_30_days: DATE_PERIODS.last_30_days.label,
  created_in_last: "In the last",
  last_month: DATE_PERIODS.last_month.label,
  current_month: DATE_PERIODS.this_month.label,
  custom_period: CUSTOM_PERIOD.label,
};

/**
 * Compares with the known ids, so null, undefined and an unknown text all give undefined.
 */
export const toArchiveDateRange = (id: string | null | undefined): ArchiveDateRange | undefined =>
  Object.values(ArchiveDateRange).find((range) => range === id);

export interface CreatedInLastSpan {
  value: number;
  unit: "minutes" | "hours";
}

export const DEFAULT_SPAN: CreatedInLastSpan = { value: 1, unit: "hours" };

interface Period {
  from: Date;
  to: Date;
}

export interface ArchiveDateValue extends Period {
  dateRangeFilterId: ArchiveDateRange;
  createdInLast?: CreatedInLastSpan;
}

/** The value of a span that ends now. It starts no earlier than 1970, so that any amount gives a valid date. */
export function createSpanValue(span: CreatedInLastSpan): ArchiveDateValue {
  const to = new Date();
  const length = span.value * (span.unit === "hours" ? MS_PER_HOUR : MS_PER_MINUTE);
  // At 10:00 a span of 45 minutes starts at 09:15.
  const from = new Date(Math.max(0, to.getTime() - length));
  return { dateRangeFilterId: ArchiveDateRange.CreatedInLast, from, to, createdInLast: span };
}

/**
 * The last day ends at its last millisecond, so it is included in full. Equal days always give
 * equal timestamps, which the comparison in `findArchiveDateRange` needs.
 */
const toWholeDays = (first: Temporal.PlainDate, last: Temporal.PlainDate): Period => ({
  from: plainDateToDate(first),
  to: plainDateToDate(last, Temporal.PlainTime.from("23:59:59.999")),
});

/** The bounds of a preset in the system time zone. Only `CustomPeriod` reads `start` and `end`. */
export function computeArchiveDateRange(id: ArchiveDateRange, start = new Date(), end = new Date()): Period {
  const today = Temporal.Now.plainDateISO();
  switch (id) {
    // An id carries no amount, so this is the default hour. A value with its own span has to come
    // from `createSpanValue`.
    case ArchiveDateRange.CreatedInLast: {
      const { from, to } = createSpanValue(DEFAULT_SPAN);
      return { from, to };
    }
    case ArchiveDateRange.CurrentMonth:
      // Runs to the end of the month, not to today: on 30 March the period ends on 31 March.
      return toWholeDays(today.with({ day: 1 }), today.with({ day: today.daysInMonth }));
    case ArchiveDateRange.CustomPeriod:
      return toWholeDays(dateToPlainDate(start), dateToPlainDate(end));
    default: {
      const { from, to } = DATE_PERIODS[id].getRange(today);
      return toWholeDays(from, to);
    }
  }
}

/** The preset that covers exactly this period today, else `CustomPeriod`. */
export function findArchiveDateRange({ from, to }: Period): ArchiveDateRange {
  // The first match in the order of `ArchiveDateRange` wins. On 30 April both `Last30Days` and
  // `CurrentMonth` cover 1 to 30 April, and the result is `Last30Days`.
  const match = Object.values(ArchiveDateRange).find((id) => {
    const preset = computeArchiveDateRange(id);
    return preset.from.getTime() === from.getTime() && preset.to.getTime() === to.getTime();
  });
  return match ?? ArchiveDateRange.CustomPeriod;
}

/**
 * An invalid `Date` is still an object, and only its NaN time gives it away.
 */
export const isValidDate = (date: Date | undefined): date is Date =>
  date !== undefined && !Number.isNaN(date.getTime());

/**
 * Cutting the last letter gives the singular, so 1 reads "hour" and 2 reads "hours".
 */
export const getUnitName = ({ value, unit }: CreatedInLastSpan): string => plural(value, unit.slice(0, -1), unit);

const formatDay = (date: Date) => formatDate(date.getTime(), DateFormat.DateOnlyMedium);

export function formatArchiveDateRangeLabel(value: ArchiveDateValue | null): string | null {
  if (!value) return null;
  const { dateRangeFilterId: id, from, to, createdInLast: span } = value;
  const label = ARCHIVE_DATE_RANGE_LABELS[id];
  if (id === ArchiveDateRange.CreatedInLast && span) return `${label} ${span.value} ${getUnitName(span)}`;
  // Named presets show their label; only a custom period with two valid dates goes on to be
  // written out as days.
  if (id !== ArchiveDateRange.CustomPeriod || !isValidDate(from) || !isValidDate(to)) return label;

  const [first, last] = [formatDay(from), formatDay(to)];
  if (first !== last) return `${first} - ${last}`;
  // A custom period of one day takes the label of today or yesterday if it is that day. The days
  // are compared as formatted texts, so the time of day plays no part.
  const namedDay = [ArchiveDateRange.Today, ArchiveDateRange.Yesterday].find(
    (day) => formatDay(computeArchiveDateRange(day).from) === first,
  );
  return namedDay ? ARCHIVE_DATE_RANGE_LABELS[namedDay] : first;
}

export function formatDateTimeRange({ from, to }: { from: string; to: string }): string {
  return [from, to].map((time) => formatDate(Date.parse(time), DateFormat.DateMediumTimeShort)).join(" - ");
}
