import { logError } from "../observability/log-error";
import { formatDate } from "./date.format";

// In UTC every time of day exists; a local day skips an hour when the clocks change.
const formatTime = (time: Temporal.PlainTime) =>
  formatDate(Temporal.Now.plainDateISO().toPlainDateTime(time), { timeStyle: "short", timeZone: "UTC" });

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
