import { isAfter, isBefore, isSameDay } from "date-fns";

interface Bounds {
  from?: Date;
  to?: Date;
}

/** The days of the bounds themselves are within them, at any hour. */
export function isWithinBounds(date: Date, { from, to }: Bounds): boolean {
  if (to && isAfter(date, to) && !isSameDay(date, to)) return false;
  return !from || !isBefore(date, from) || isSameDay(date, from);
}
