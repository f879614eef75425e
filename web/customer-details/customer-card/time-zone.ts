/*
 * Turns a reported time zone into an id that `Intl` accepts, and describes the time there next to
 * the agent's. `parseCustomerTimeZone` gives undefined for what it can't use, so its result has to
 * be checked before it goes to `describeLocalTime`, which needs a valid zone.
 */
import { formatDate } from "@/foundation/format/date.format";

const OFFSET = /^(?:UTC|GMT)?\s*([+-])(\d{1,2})(?::?(\d\d))?$/i;
/**
 * Offsets in use reach from UTC-12:00 to UTC+14:00, so "+14" passes while "-13" and "+14:30" are
 * refused.
 */
const LARGEST_OFFSET_MINUTES = { "+": 14 * 60, "-": 12 * 60 };

function isTimeZone(timeZone: string): boolean {
  try {
    // The constructor throws a RangeError for a zone it doesn't know, which makes it the test.
    new Intl.DateTimeFormat("en-US", { timeZone });
    return true;
  } catch {
    return false;
  }
}

/** A time zone id from what the customer's browser reported: an id, or an offset from UTC. */
export function parseCustomerTimeZone(text: string | undefined): string | undefined {
  const zone = text?.trim();
  if (!zone) return undefined;
  const match = OFFSET.exec(zone);
  if (!match) return isTimeZone(zone) ? zone : undefined;

  const sign = match[1] === "+" ? "+" : "-";
  const [hours, minutes] = [Number(match[2]), Number(match[3] ?? 0)];
  if (minutes >= 60 || hours * 60 + minutes > LARGEST_OFFSET_MINUTES[sign]) return undefined;
  // The ids of whole hours carry the inverted sign.
  const named = hours === 0 ? "UTC" : `Etc/GMT${sign === "+" ? "-" : "+"}${hours}`;
  const offset = sign + [hours, minutes].map((part) => String(part).padStart(2, "0")).join(":");
  // The named id is tried first: "+2" gives "Etc/GMT-2" rather than "+02:00". With minutes there
  // is no such name, so "-05:30" depends on the runtime taking offsets.
  return (minutes === 0 ? [named, offset] : [offset]).find(isTimeZone);
}

function getTimeOfDay(hour: number) {
  if (hour < 6 || hour >= 22) return "night";
  if (hour < 12) return "morning";
  return hour < 18 ? "afternoon" : "evening";
}

function describeDifference(minutes: number): string {
  const [hours, rest] = [Math.trunc(Math.abs(minutes) / 60), Math.abs(minutes) % 60];
  // A zero part is dropped: 330 gives "5 h 30 min" and 120 gives "2 h". For 0 the span would be
  // empty, so the caller handles that case itself.
  const span = [hours && `${hours} h`, rest && `${rest} min`].filter(Boolean).join(" ");
  return `${span} ${minutes > 0 ? "ahead of" : "behind"} you`;
}

/** The time in a customer's zone, and how it relates to the agent's. */
export function describeLocalTime(timeZone: string, now: Temporal.ZonedDateTime) {
  const there = now.withTimeZone(timeZone);
  const time = formatDate(there, { hour: "numeric", minute: "2-digit", timeZone });
  const difference = (there.offsetNanoseconds - now.offsetNanoseconds) / 60e9;
  const timeOfDay = getTimeOfDay(there.hour);
  const offset = `(UTC${there.offset})`;
  return {
    text: `${time}, ${formatDate(there, { weekday: "long", timeZone })}`,
    isDaytime: timeOfDay === "morning" || timeOfDay === "afternoon",
    details:
      difference === 0
        ? [`Same time as you ${offset}`]
        : [`Local time: ${time} ${offset}`, `${describeDifference(difference)}, currently ${timeOfDay}`],
  };
}
