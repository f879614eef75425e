/*
 * Formats counts and rates for the forms report, each with its own fallback.
 */
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";

/**
 * `FormsSummaryTiles` compares against this value to recognise a missing rate.
 */
export const PLACEHOLDER = "–";

export const formatCount = (count: number) => formatNumber(count, { fallback: "0" });

export const formatRate = (percent: number | null) =>
  formatPercentage(percent, PLACEHOLDER, { isRatio: false, decimals: 2 });
