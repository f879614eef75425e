/*
 * Turns the range limits into matchers for the calendar; a day that fits one of them is disabled.
 * The limits on length apply only once a first day is set.
 */
import { addDays, subDays } from "date-fns";
import type { Matcher } from "react-day-picker";
import type { RangeLimits } from "./range-date-picker.types";

interface DisabledDaysOptions extends RangeLimits {
  lastDay?: Date;
  /** The first day of a range that still lacks its end. */
  firstDay?: Date;
}

/** The days that can't be chosen now. */
export function getDisabledDays({
  lastDay,
  minimumSelectableDate,
  firstDay,
  minimumSelectableDays = 0,
  maximumSelectableDays,
}: DisabledDaysOptions): Matcher[] {
  const days: Matcher[] = [];
  if (lastDay) days.push({ after: lastDay });
  if (minimumSelectableDate) days.push({ before: minimumSelectableDate });
  if (firstDay && minimumSelectableDays > 1) {
    // With a minimum of 3 and March 10 as first day this is 1, which disables March 9 to 11; March
    // 8 and 12 make three days.
    const tooNear = minimumSelectableDays - 2;
    days.push({ from: subDays(firstDay, tooNear), to: addDays(firstDay, tooNear) });
  }
  if (firstDay && maximumSelectableDays) {
    // With a maximum of 31 and March 1, 2026 this is 30, leaving January 30 to March 31.
    const farthest = maximumSelectableDays - 1;
    days.push({ before: subDays(firstDay, farthest) }, { after: addDays(firstDay, farthest) });
  }
  return days;
}
