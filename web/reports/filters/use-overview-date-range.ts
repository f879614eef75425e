/*
 * Reads and writes the overview's date range as a preset name, plus two dates when the preset is
 * "custom". Reading and writing both pass through the same validation, so an unusable choice turns
 * into the default preset either way. The hook also repairs a URL whose custom dates can't be
 * used.
 */
import { useCallback, useEffect, useMemo } from "react";
import { useSearchParams } from "react-router";
import type { DateRange } from "@/foundation/format/date-range";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import {
  type CustomRange,
  DEFAULT_PRESET,
  isLastDaysPreset,
  parseCustomRange,
  type ReportDateRangePreset,
} from "./date-range-presets";

export interface OverviewDateRange {
  activeRange: ReportDateRangePreset;
  customRange?: DateRange;
}

/**
 * Dates count only for "custom". If they don't parse, "custom" isn't a last-days preset either, so
 * the default takes over.
 */
function validate(preset: string | null, dates?: CustomRange): OverviewDateRange {
  const customRange = preset === "custom" ? parseCustomRange(dates) : undefined;
  if (customRange) return { activeRange: "custom", customRange };
  return { activeRange: isLastDaysPreset(preset) ? preset : DEFAULT_PRESET };
}

export const readOverviewDateRange = (params: URLSearchParams): OverviewDateRange =>
  validate(params.get("range"), { from: params.get("range_from"), to: params.get("range_to") });

/**
 * For a preset both dates come out undefined, even if the choice carried a custom range.
 */
export function toOverviewParams(choice: OverviewDateRange): Record<string, string | undefined> {
  const { activeRange, customRange } = validate(choice.activeRange, choice.customRange);
  return { range: activeRange, range_from: customRange?.from.toString(), range_to: customRange?.to.toString() };
}

/** The overview keeps a preset in the URL rather than dates, so that a bookmark moves with today. */
export function useOverviewDateRange() {
  const [params] = useSearchParams();
  const write = useSearchParamsWriter();
  const range = useMemo(() => readOverviewDateRange(params), [params]);
  const setDateRangeFilter = useCallback((choice: OverviewDateRange) => write(toOverviewParams(choice)), [write]);

  // True only for unusable custom dates. An unknown preset name also shows the default, but its
  // URL is left alone.
  const isBroken = params.get("range") === "custom" && !range.customRange;
  // The write replaces "custom" with the default preset, which makes isBroken false, so the repair
  // doesn't repeat.
  useEffect(() => {
    if (isBroken) setDateRangeFilter({ activeRange: DEFAULT_PRESET });
  }, [isBroken, setDateRangeFilter]);

  return { ...range, setDateRangeFilter };
}
