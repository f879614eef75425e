import type { DateRange } from "@/foundation/format/date-range";
import { getPreviousRange } from "../query/report-range";
import type { ReportDateConfig, ReportFiltersPatch, ReportFiltersState } from "./report-filters.types";

type Day = Temporal.PlainDate;
type RangeFilters = Pick<ReportFiltersState, "from" | "to">;

export const isBefore = (a: Day, b: Day): boolean => Temporal.PlainDate.compare(a, b) < 0;
export const earlier = (a: Day, b: Day) => (isBefore(a, b) ? a : b);
const later = (a: Day, b: Day) => (isBefore(a, b) ? b : a);
const move = ({ from, to }: DateRange, days: number): DateRange => ({ from: from.add({ days }), to: to.add({ days }) });

/** Both ends count. */
export const countDays = ({ from, to }: DateRange): number => from.until(to).days + 1;

export const isSameRange = (a: DateRange, b: DateRange): boolean => a.from.equals(b.from) && a.to.equals(b.to);

export const getLastDays = (days: number, today: Day = Temporal.Now.plainDateISO()): DateRange => ({
  from: today.subtract({ days: days - 1 }),
  to: today,
});

export const getPreviousYear = ({ from, to }: DateRange): DateRange => ({
  from: from.subtract({ years: 1 }),
  to: to.subtract({ years: 1 }),
});

export const getRange = ({ from, to }: RangeFilters): DateRange => ({ from: from.value, to: to.value });

export const getCompareRange = ({ from, to }: RangeFilters): DateRange | undefined =>
  from.compareValue && to.compareValue && { from: from.compareValue, to: to.compareValue };

export const toRangePatch = (range: DateRange, compareRange?: DateRange): RangeFilters => ({
  from: { value: range.from, ...(compareRange && { compareValue: compareRange.from }) },
  to: { value: range.to, ...(compareRange && { compareValue: compareRange.to }) },
});

/** The range of equal length just before or after this one, kept inside the bounds. */
export function shiftRange(
  range: DateRange,
  direction: "backward" | "forward",
  { from: first, to: last }: Partial<DateRange> = {},
): DateRange {
  const days = countDays(range);
  let shifted = move(range, direction === "backward" ? -days : days);
  if (first && isBefore(shifted.from, first)) shifted = move(shifted, shifted.from.until(first).days);
  else if (last && isBefore(last, shifted.to)) shifted = move(shifted, shifted.to.until(last).days);
  return { from: later(shifted.from, first ?? shifted.from), to: earlier(shifted.to, last ?? shifted.to) };
}

/**
 * A range that ends tomorrow was made where it is tomorrow already, so it moves back whole. Any other range is cut off
 * at today.
 */
function alignRangeToToday({ from, to }: DateRange, today: Day): DateRange {
  const range = { from: earlier(from, to), to: later(from, to) };
  if (today.until(range.to).days === 1) return move(range, -1);
  return { from: earlier(range.from, today), to: earlier(range.to, today) };
}

/** Adjusts the range and its comparison; a comparison with the previous period follows the range. */
function adjustRanges<State extends ReportFiltersPatch>(state: State, adjust: (range: DateRange) => DateRange): State {
  const { from, to } = state;
  if (!from || !to) return state;
  const [range, compared] = [getRange({ from, to }), getCompareRange({ from, to })];
  const nextRange = adjust(range);
  const follows = compared && isSameRange(compared, getPreviousRange(range));
  const nextCompared = compared && adjust(follows ? getPreviousRange(nextRange) : compared);
  const isUnchanged =
    isSameRange(range, nextRange) && (!compared || !nextCompared || isSameRange(compared, nextCompared));
  return isUnchanged ? state : { ...state, ...toRangePatch(nextRange, nextCompared) };
}

/** Returns the same object when nothing changes. */
export const alignFiltersToToday = <State extends ReportFiltersPatch>(state: State, today: Day): State =>
  adjustRanges(state, (range) => alignRangeToToday(range, today));

/** A link can carry a range that the report's date picker would refuse. Its last days are kept. */
export function limitFilters<State extends ReportFiltersPatch>(state: State, config: ReportDateConfig): State {
  const { minimumSelectableDate, minimumSelectableDays = 1, maximumSelectableDays = Infinity } = config;
  const first = minimumSelectableDate && Temporal.PlainDate.from(minimumSelectableDate);
  return adjustRanges(state, (range) => {
    const days = Math.min(Math.max(countDays(range), minimumSelectableDays), maximumSelectableDays);
    const { from, to } = getLastDays(days, range.to);
    return first ? { from: later(from, first), to: later(to, first) } : { from, to };
  });
}

/** The comparison that goes with a new range. One that the user picked by hand stays. */
export function deriveCompareRange(range: DateRange, compared: DateRange | undefined, next: DateRange) {
  if (!compared) return undefined;
  const follow = [getPreviousRange, getPreviousYear].find((derive) => isSameRange(compared, derive(range)));
  return follow ? follow(next) : compared;
}

/** After a change of time zone, a range that ended today still does. */
export function rebaseRanges(filters: RangeFilters, oldToday: Day, newToday: Day): RangeFilters {
  const range = getRange(filters);
  const next = range.to.equals(oldToday) ? move(range, oldToday.until(newToday).days) : range;
  return toRangePatch(next, deriveCompareRange(range, getCompareRange(filters), next));
}
