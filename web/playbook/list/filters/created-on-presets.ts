/*
 * Works out the named periods of the created-on filter, relative to the given day.
 */
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import type { DayRange } from "./playbook-filters";

/** By the names that the filter's presets have. */
const PERIODS = {
  TODAY: DATE_PERIODS.today,
  YESTERDAY: DATE_PERIODS.yesterday,
  LAST_7_DAYS: DATE_PERIODS.last_7_days,
  LAST_MONTH: DATE_PERIODS.last_month,
};

interface DayPreset {
  id: string;
  label: string;
  days: Record<keyof DayRange, string>;
}

export const getCreatedOnPresets = (today: Temporal.PlainDate): DayPreset[] =>
  Object.entries(PERIODS).map(([id, { label, getRange }]) => {
    // Both ends become text, as in DayRange, so that CreatedOnFilter can compare a preset with the
    // range in use.
    const { from, to } = getRange(today);
    return { id, label, days: { from: String(from), to: String(to) } };
  });
