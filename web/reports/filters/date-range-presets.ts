/*
 * Turns the name of a preset, or a custom pair of dates, into a current period and the one before
 * it. Names and dates may be arbitrary strings, so whatever can't be used gives way to the default
 * preset.
 */
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import type { DateRange } from "@/foundation/format/date-range";
import { logError } from "@/foundation/observability/log-error";
import { getPreviousRange } from "../query/report-range";
import { isBefore } from "./date-ranges";
import { parsePlainDate } from "./serializers";

export const LAST_DAYS_PRESETS = ["last_7_days", "last_30_days", "last_90_days", "last_365_days"] as const;
type LastDaysPreset = (typeof LAST_DAYS_PRESETS)[number];

export type ReportDateRangePreset = LastDaysPreset | "custom";

export const DEFAULT_PRESET = "last_7_days";

/**
 * Null is accepted and simply isn't a preset.
 */
export const isLastDaysPreset = (name: string | null): name is LastDaysPreset =>
  LAST_DAYS_PRESETS.some((preset) => preset === name);

/** Dates, or ISO strings of them. */
export type CustomRange = Partial<Record<"from" | "to", Temporal.PlainDate | string | null>>;

/** Undefined unless both dates are readable and in order. */
export function parseCustomRange(range: CustomRange = {}): DateRange | undefined {
  // A missing date turns into the text "undefined" or "null", which is no readable date. Equal
  // dates pass and give a range of one day.
  const [from, to] = [parsePlainDate(String(range.from)), parsePlainDate(String(range.to))];
  return from && to && !isBefore(to, from) ? { from, to } : undefined;
}

export function resolveDateRangePreset(
  preset: string,
  customRange?: CustomRange,
  today = Temporal.Now.plainDateISO(),
): { currentPeriod: DateRange; previousPeriod: DateRange } {
  // A custom preset that lacks a date falls back silently. With both dates given but unusable,
  // such as from 2026-03-10 to 2026-03-01, the fallback to the last 7 days is also logged.
  const isCustom = preset === "custom" && customRange?.from && customRange.to;
  const custom = isCustom ? parseCustomRange(customRange) : undefined;
  if (isCustom && !custom) logError("Invalid custom date range:", new RangeError(JSON.stringify(customRange)));
  const currentPeriod = custom ?? DATE_PERIODS[isLastDaysPreset(preset) ? preset : DEFAULT_PRESET].getRange(today);
  return { currentPeriod, previousPeriod: getPreviousRange(currentPeriod) };
}
