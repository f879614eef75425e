/*
 * Formats percentages and percentage points, with a fallback for values that aren't finite
 * numbers.
 */
import { isFiniteNumber, trimmedFixed } from "./numbers";

interface PercentageOptions {
  zeroAsFallback?: boolean;
  /** The value is a share: 0.25 means 25 %. */
  isRatio?: boolean;
  clamp?: boolean;
  decimals?: number;
  /** Shows what would round to zero as less than the smallest step. */
  showBelowMinimum?: boolean;
}

export function formatPercentage(
  value: number | null | undefined,
  fallback = "N/A",
  {
    zeroAsFallback = false,
    isRatio = true,
    clamp = true,
    decimals = 1,
    showBelowMinimum = false,
  }: PercentageOptions = {},
): string {
  if (!isFiniteNumber(value) || (value === 0 && zeroAsFallback)) return fallback;
  const percent = isRatio ? value * 100 : value;
  // Clamping follows the scaling: a share of 1.2 becomes 120 and is shown as 100.
  const shown = clamp ? Math.min(Math.max(percent, 0), 100) : percent;
  const text = trimmedFixed(shown, decimals);
  // With one decimal, a share of 0.0004 is 0.04 %, which rounds to zero and is shown as "<0.1%".
  if (showBelowMinimum && shown > 0 && Number(text) === 0) return `<${trimmedFixed(10 ** -decimals, decimals)}%`;
  return `${text}%`;
}

export function formatPercentagePoints(value: number | string | null | undefined, fallback = "N/A"): string {
  const number = typeof value === "string" ? Number(value) : value;
  // Points aren't scaled: 2 means two points, not a share.
  return isFiniteNumber(number) ? `${trimmedFixed(number)} p.p.` : fallback;
}
