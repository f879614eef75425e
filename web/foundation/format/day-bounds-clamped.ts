import { currentTimeZone, type TemporalInput, toIsoString, toZoned } from "./date.convert";

function getDayClamped(input: TemporalInput, timeZone: string): Temporal.PlainDate {
  const day = toZoned(input, timeZone).toPlainDate();
  const today = Temporal.Now.plainDateISO(timeZone);
  return Temporal.PlainDate.compare(day, today) > 0 ? today : day;
}

/** The start of a day as an ISO string. Future days are clamped to today. */
export function startOfDayClamped(input: TemporalInput, timeZone = currentTimeZone()): string {
  return toIsoString(getDayClamped(input, timeZone).toZonedDateTime(timeZone), timeZone);
}

/** The end of a day as an ISO string. Future days are clamped to today. */
export function endOfDayClamped(input: TemporalInput, timeZone = currentTimeZone()): string {
  const plainTime = Temporal.PlainTime.from("23:59:59.999");
  return toIsoString(getDayClamped(input, timeZone).toZonedDateTime({ timeZone, plainTime }), timeZone);
}
