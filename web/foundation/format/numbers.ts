import { singleton } from "../config/singleton";

/** Removes trailing zeros from a decimal string: 1.50 becomes 1.5, 2.00 becomes 2. */
function trimZeros(text: string): string {
  return text.includes(".") ? text.replace(/\.?0+$/, "") : text;
}

export function isFiniteNumber(value: unknown): value is number {
  return typeof value === "number" && Number.isFinite(value);
}

function cut(value: number, decimals: number, roundDown: boolean): number {
  const factor = 10 ** decimals;
  // In floating point, 0.29 * 100 is slightly less than 29, and would lose its last digit.
  const scaled = Number((value * factor).toPrecision(15));
  return (roundDown ? Math.trunc(scaled) : Math.round(scaled)) / factor;
}

interface CompactOptions {
  showTwoDecimals?: boolean;
  roundDown?: boolean;
}

const COMPACT_STEPS = [
  { below: 1e6, divisor: 1e3, suffix: "k" },
  { below: 1e9, divisor: 1e6, suffix: "M" },
  { below: 1e12, divisor: 1e9, suffix: "B" },
];

/** Formats a number compactly: 1.9k, 123k, 2.5B. */
export function formatToCompact(
  value: number,
  { showTwoDecimals = false, roundDown = true }: CompactOptions = {},
): string {
  if (Number.isNaN(value)) return "";
  if (value === 0) return "0";
  const sign = value < 0 ? "-" : "";
  const amount = Math.abs(value);
  const decimals = showTwoDecimals ? 2 : 1;
  const shorten = (scaled: number) => trimZeros(cut(scaled, decimals, roundDown).toFixed(decimals));
  if (amount < 1000) return sign + shorten(amount);
  const step = COMPACT_STEPS.find(({ below }) => amount < below);
  if (!step) return `${sign}999B+`;
  const scaled = amount / step.divisor;
  const isLong = !showTwoDecimals && cut(scaled, decimals, roundDown) >= 100;
  return sign + (isLong ? Math.trunc(cut(scaled, decimals, roundDown)) : shorten(scaled)) + step.suffix;
}

export function formatCurrency(
  value: number,
  currency = "USD",
  locale = "en-US",
  options: Intl.NumberFormatOptions = {},
): string {
  return new Intl.NumberFormat(locale, { ...options, style: "currency", currency }).format(value);
}

export function formatNumber(
  value: number | string | null | undefined,
  { fallback = "", ...options }: { fallback?: string } & Intl.NumberFormatOptions = {},
): string {
  const number = typeof value === "string" ? Number(value) : value;
  return isFiniteNumber(number) ? new Intl.NumberFormat("en-US", options).format(number) : fallback;
}

/** The word for a count: `one` for exactly 1, `zero` for none where it is given. */
export function plural(count: number, one: string, many: string, zero?: string): string {
  if (count === 0 && zero !== undefined) return zero;
  return count === 1 ? one : many;
}

/** Made once, because the rows of long lists have counts, and not before one is shown: the first format takes long. */
const countFormat = singleton(() => new Intl.NumberFormat("en-US"));

/** A count with its noun: "1 team", "2,000 teams". */
export const countOf = (count: number, one: string, many = `${one}s`): string =>
  `${countFormat().format(count)} ${plural(count, one, many)}`;

/** @public */
export function parseNumbersArray(texts: string[]): number[] {
  return texts
    .map((text) => text.trim())
    .filter(Boolean)
    .map(Number)
    .filter(isFiniteNumber);
}

/** A number to a fixed count of decimals, without zeros at the end. */
export function trimmedFixed(value: number, decimals = 1): string {
  const text = trimZeros(value.toFixed(decimals));
  return text === "-0" ? "0" : text;
}
