import { isSameMonth, subMonths } from "date-fns";

/** The first month to show, so that the whole range is visible and no empty month follows the last allowed one. */
export function initialVisibleMonth(
  start: Date | undefined,
  end: Date | undefined,
  lastMonth: Date = new Date(),
  numberOfMonths = 2,
): Date {
  const shown = end ?? lastMonth;
  if (numberOfMonths === 1) return shown;
  const spansMonths = start !== undefined && !isSameMonth(start, shown);
  return spansMonths || isSameMonth(shown, lastMonth) ? subMonths(shown, 1) : shown;
}
