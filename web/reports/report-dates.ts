import { type TemporalInput, toZoned } from "@/foundation/format/date.convert";
import { formatDate } from "@/foundation/format/date.format";
import { logError } from "@/foundation/observability/log-error";

export const ReportDateFormat = {
  /** 5 Mar */
  DayMonth: "day-month",
  /** 5 Mar 2026 */
  DayMonthYear: "day-month-year",
  /** 5 March 2026 */
  DayMonthYearLong: "day-month-year-long",
} as const;
export type ReportDateFormat = (typeof ReportDateFormat)[keyof typeof ReportDateFormat];

export function formatReportDate(input: TemporalInput, format: ReportDateFormat, timeZone?: string): string {
  const date = toZoned(input, timeZone).toPlainDate();
  const month = formatDate(date, { month: format === ReportDateFormat.DayMonthYearLong ? "long" : "short" });
  return format === ReportDateFormat.DayMonth ? `${date.day} ${month}` : `${date.day} ${month} ${date.year}`;
}

/** Takes dates or ISO strings; of a date-time, only its local date counts. Empty when they can't be read. */
export function formatDateRangeLabel(
  first: Temporal.PlainDate | string,
  last: Temporal.PlainDate | string,
  { alwaysDisplayYear = false } = {},
): string {
  try {
    const toDate = (date: typeof first) => Temporal.PlainDate.from(String(date).replace(/T.*/, ""));
    const [from, to] = [toDate(first), toDate(last)];
    const hasYear = alwaysDisplayYear || from.year !== to.year;
    const format = (date: Temporal.PlainDate) =>
      formatReportDate(date, hasYear ? ReportDateFormat.DayMonthYear : ReportDateFormat.DayMonth);
    if (from.year === to.year && from.month === to.month) return `${from.day}–${format(to)}`;
    return [format(from), format(to)].join(hasYear ? " – " : "–");
  } catch (error) {
    logError("Failed to format a date range", error);
    return "";
  }
}

/** Browsers still know these time zones by former names of their cities. */
const RENAMED_CITIES: Record<string, string> = {
  Asmera: "Asmara",
  Calcutta: "Kolkata",
  "Coral Harbour": "Atikokan",
  Enderbury: "Kanton",
  Faeroe: "Faroe",
  Godthab: "Nuuk",
  Katmandu: "Kathmandu",
  Kiev: "Kyiv",
  Ponape: "Pohnpei",
  Rangoon: "Yangon",
  Saigon: "Ho Chi Minh",
  Truk: "Chuuk",
};

/** A zone's city with the offset in force at that moment: "Warsaw (UTC+01:00)". */
export function getTimezoneLabel(timeZone: string, at: TemporalInput = Temporal.Now.instant()): string {
  if (timeZone === "UTC") return timeZone;
  const city = timeZone.slice(timeZone.lastIndexOf("/") + 1).replaceAll("_", " ");
  return `${RENAMED_CITIES[city] ?? city} (UTC${toZoned(at, timeZone).offset})`;
}
