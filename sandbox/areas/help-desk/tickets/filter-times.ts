import { invalid } from "../../../core/service-error";
import { DAY } from "../../../core/workspace";

const UNITS: Record<string, number> = { N: 60_000, H: 3_600_000, D: DAY, W: 7 * DAY, M: 30 * DAY, Y: 365 * DAY };

/** How far the clocks of a time zone are ahead of UTC at that time. */
function getOffset(time: number, timeZone: string): number {
  try {
    return Date.parse(`${new Date(time).toLocaleString("sv", { timeZone }).replace(" ", "T")}Z`) - time;
  } catch {
    throw invalid(`"${timeZone}" is no time zone`);
  }
}

/** Reads a span back from now such as "-7D", an ISO date-time, or the given edge of a day in the time zone. */
export function readTime(text: string, edge: "start" | "end", timeZone = "UTC"): number {
  const [, amount, unit = ""] = text.match(/^-(\d+)([NHDWMY])$/) ?? [];
  if (amount) return Date.now() - Number(amount) * (UNITS[unit] ?? 0);
  const time = Date.parse(text);
  if (Number.isNaN(time)) throw invalid(`"${text}" is no time`);
  if (!/^\d{4}-\d\d-\d\d$/.test(text)) return time;
  const midnight = edge === "start" ? time : time + DAY;
  return midnight - getOffset(midnight - getOffset(midnight, timeZone), timeZone) - (edge === "end" ? 1 : 0);
}
