/*
 * Filters presets by the same limits that the calendar gets. Fixed periods outside them are
 * dropped, while a panel stays and only its inner periods are filtered.
 */
import { differenceInCalendarDays } from "date-fns";
import { isWithinBounds } from "../date-picker/is-within-bounds";
import type { DateRange, DateRangePreset, RangeLimits } from "./range-date-picker.types";

interface PresetLimits extends RangeLimits {
  lastDay?: Date;
}

function isSelectable(
  { from, to }: DateRange,
  {
    lastDay,
    minimumSelectableDate,
    minimumSelectableDays = 1,
    maximumSelectableDays = Number.POSITIVE_INFINITY,
  }: PresetLimits,
): boolean {
  const bounds = { from: minimumSelectableDate, to: lastDay };
  if ((from && !isWithinBounds(from, bounds)) || (to && !isWithinBounds(to, bounds))) return false;
  // Both ends count: June 11 to 17 differ by 6 and make 7 days. A range that lacks an end has no
  // length, so it takes the minimum and passes that check.
  const days = from && to ? differenceInCalendarDays(to, from) + 1 : minimumSelectableDays;
  return days >= minimumSelectableDays && days <= maximumSelectableDays;
}

/** Leaves out the periods that couldn't be chosen on the calendar either. */
export function getValidPresets(presets: readonly DateRangePreset[], limits: PresetLimits): DateRangePreset[] {
  // A panel is kept even when its list ends up empty, since its own control can still give a
  // range.
  return presets
    .filter((preset) => preset.kind !== "fixed" || isSelectable(preset.value, limits))
    .map((preset) =>
      preset.kind === "panel"
        ? { ...preset, panelPresets: preset.panelPresets.filter(({ value }) => isSelectable(value, limits)) }
        : preset,
    );
}
