import { logError } from "../observability/log-error";
import { DateFormat, formatDate } from "./date.format";

const formatTime = (time: Temporal.PlainTime) =>
  formatDate(Temporal.Now.plainDateISO().toPlainDateTime(time), DateFormat.TimeOnlyShort);

/** From a time to the next full hour: 9:30 AM - 10:00 AM. */
export function formatHourRange(time: Temporal.PlainTime | string): string {
  try {
    const from = Temporal.PlainTime.from(time);
    const to = from.add({ hours: 1 }).round({ smallestUnit: "hour", roundingMode: "trunc" });
    return `${formatTime(from)} - ${formatTime(to)}`;
  } catch (error) {
    logError("Error in formatHourRange:", error);
    return "";
  }
}
