/*
 * States when a report's data was fetched and in which timezone the report is shown. `copy` picks
 * both the date's format and the closing sentence.
 */
import { Text } from "@/design-system/text/Text";
import { formatDate } from "@/foundation/format/date.format";
import { formatReportDate, getTimezoneLabel, ReportDateFormat } from "../report-dates";
import styles from "./ChartCard.module.css";

export type ReportGeneratedAtCopy = "local" | "report" | "overview";

interface ReportGeneratedAtProps {
  /** When the data was fetched, in milliseconds. */
  dateTime: number;
  /**
   * Used for the printed time whatever `copy` is, so with "local" the caller has to pass the
   * user's own zone for the sentence to be true.
   */
  timezone: string;
  copy?: ReportGeneratedAtCopy;
}

export function ReportGeneratedAt({ dateTime, timezone, copy = "report" }: ReportGeneratedAtProps) {
  const time = formatDate(dateTime, {
    timeZone: timezone,
    hour: "2-digit",
    minute: "2-digit",
    second: "2-digit",
    hour12: true,
  });
  const zone = getTimezoneLabel(timezone, dateTime);
  // The overview joins a shorter date with "at"; the other two put a comma after the long one.
  const moment =
    copy === "overview"
      ? `${formatReportDate(dateTime, ReportDateFormat.DayMonthYear, timezone)} at ${time}`
      : `${formatReportDate(dateTime, ReportDateFormat.DayMonthYearLong, timezone)}, ${time}`;
  // Keyed by the values of `copy`: a value added to the type without a sentence here fails type
  // checking at the lookup.
  const zoneNotes = {
    local: "All reports are displayed in your local time.",
    report: `All reports are displayed in the selected timezone (${zone}).`,
    overview: `All reports are displayed in your selected timezone (${zone}). You can change the timezone from the filters in other reports.`,
  };
  return (
    <Text as="div" size="sm" className={styles["generated-at"]}>
      This report reflects data as of {moment}.
      <br />
      {zoneNotes[copy]}
    </Text>
  );
}
