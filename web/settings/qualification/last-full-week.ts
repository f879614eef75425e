/*
 * Builds the report request for the last complete week before today, with the week's first day
 * taken from the language.
 */
import { toIsoString } from "@/foundation/format/date.convert";
import type { DashboardRequest } from "@/services/reports/reports.types";

interface WeekInfo {
  firstDay?: number;
}

/** 1 is Monday and 7 Sunday. Browsers offer the week's rules as a method, as a property, or not at all. */
function getFirstDayOfWeek(language: string): number {
  try {
    const locale: { baseName: string; getWeekInfo?: () => WeekInfo; weekInfo?: WeekInfo } = new Intl.Locale(language);
    return (locale.getWeekInfo?.() ?? locale.weekInfo)?.firstDay ?? 1;
  } catch {
    return 1;
  }
}

export function lastFullWeekReportRequest(
  timezone: string,
  today: Temporal.PlainDate,
  language: string,
): DashboardRequest {
  // Steps back to the start of the current week. Wednesday is 3, so with Sunday (7) first, (3 - 7
  // + 7) % 7 goes back 3 days.
  const weekStart = today.subtract({ days: (today.dayOfWeek - getFirstDayOfWeek(language) + 7) % 7 });
  // Days are subtracted before the zone applies, so both bounds derive from local midnight even
  // across a clock change.
  const from = weekStart.subtract({ days: 7 }).toZonedDateTime(timezone);
  const to = weekStart.toZonedDateTime(timezone).subtract({ nanoseconds: 1 });
  return {
    metrics: ["leads", "stats_visitors"],
    distribution: "year",
    timezone,
    data_ranges: [
      {
        key: "current_period",
        from: toIsoString(from, timezone),
        to: toIsoString(to, timezone),
        include_records: false,
      },
    ],
  };
}
