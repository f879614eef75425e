import { formatDate } from "@/foundation/format/date.format";
import { formatReportDate, ReportDateFormat } from "@/reports/report-dates";

/** Formats the start of a day or an hour as the report names it: "2026-03-05" or "2026-03-05T14:00". */
export function formatPeriod(period: string): string {
  if (!period.includes("T")) return formatReportDate(Temporal.PlainDate.from(period), ReportDateFormat.DayMonth);
  return formatDate(Temporal.PlainDateTime.from(period), { hour: "numeric" });
}
