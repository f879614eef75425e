import type { DateRange } from "@/foundation/format/date-range";
import { logError } from "@/foundation/observability/log-error";
import { getPreviousRange } from "../query/report-range";
import { getLastDays, isBefore } from "./date-ranges";
import { parsePlainDate } from "./serializers";

export const PRESET_DAYS = { last_7_days: 7, last_30_days: 30, last_90_days: 90, last_365_days: 365 } as const;

export type ReportDateRangePreset = keyof typeof PRESET_DAYS | "custom";

export const DEFAULT_PRESET = "last_7_days";

export const isLastDaysPreset = (name: string | null): name is keyof typeof PRESET_DAYS =>
  name !== null && Object.hasOwn(PRESET_DAYS, name);

/** Dates, or ISO strings of them. */
export type CustomRange = Partial<Record<"from" | "to", Temporal.PlainDate | string | null>>;

/** Undefined unless both dates are readable and in order. */
export function parseCustomRange(range: CustomRange = {}): DateRange | undefined {
  const [from, to] = [parsePlainDate(String(range.from)), parsePlainDate(String(range.to))];
  return from && to && !isBefore(to, from) ? { from, to } : undefined;
}

export function resolveDateRangePreset(
  preset: string,
  customRange?: CustomRange,
  today = Temporal.Now.plainDateISO(),
): { currentPeriod: DateRange; previousPeriod: DateRange } {
  const isCustom = preset === "custom" && customRange?.from && customRange.to;
  const custom = isCustom ? parseCustomRange(customRange) : undefined;
  if (isCustom && !custom) logError("Invalid custom date range:", new RangeError(JSON.stringify(customRange)));
  const currentPeriod = custom ?? getLastDays(PRESET_DAYS[isLastDaysPreset(preset) ? preset : DEFAULT_PRESET], today);
  return { currentPeriod, previousPeriod: getPreviousRange(currentPeriod) };
}
