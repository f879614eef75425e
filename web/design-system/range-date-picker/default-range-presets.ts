/*
 * Builds the presets offered when the caller passes none: fixed periods worked out from a given
 * day, then the free choice on the calendar.
 */
import { dateToPlainDate, plainDateToDate } from "@/foundation/format/date.convert";
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import type { DateRangePreset, FixedPreset } from "./range-date-picker.types";

/** The free choice, which every date filter offers last. */
export const CUSTOM_PERIOD = { kind: "calendar", id: "custom", label: "Custom date range" } as const;

/**
 * The order here is the order in the list.
 */
const MOST_USED = ["today", "yesterday", "last_7_days", "last_30_days", "last_month"] as const;

export function toRangePreset(id: keyof typeof DATE_PERIODS, today: Date): FixedPreset {
  const { label, getRange } = DATE_PERIODS[id];
  // The period is computed on plain dates, and both ends are turned back into `Date` objects for
  // the calendar.
  const { from, to } = getRange(dateToPlainDate(today));
  return { kind: "fixed", id, label, value: { from: plainDateToDate(from), to: plainDateToDate(to) } };
}

/** The periods that people ask for most. */
export const getDefaultRangePresets = (today: Date): DateRangePreset[] => [
  ...MOST_USED.map((id) => toRangePreset(id, today)),
  CUSTOM_PERIOD,
];
