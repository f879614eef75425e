import { formatNumber, isFiniteNumber } from "./numbers";

const UNITS: [label: string, seconds: number][] = [
  ["y", 31_536_000],
  ["mo", 2_592_000],
  ["w", 604_800],
  ["d", 86_400],
  ["h", 3600],
  ["m", 60],
  ["s", 1],
];

/** A duration in its two largest units: 1h 2m. */
export function formatDuration(seconds: number | null | undefined, fallback = "N/A"): string {
  if (!isFiniteNumber(seconds) || seconds < 0) return fallback;
  if (seconds < 1) return `${Math.round(seconds)}s`;
  let rest = seconds;
  const counts = UNITS.map(([label, length]) => {
    const count = Math.trunc(rest / length);
    rest -= count * length;
    return { label, count };
  });
  const first = counts.findIndex(({ count }) => count > 0);
  return counts
    .slice(first, first + 2)
    .map(({ label, count }) => count + label)
    .join(" ");
}

/** Averages have fractions, which would otherwise be cut off: 45.7 seconds are 46s. */
export const formatAverageDuration = (seconds: number | null | undefined): string =>
  formatDuration(isFiniteNumber(seconds) ? Math.round(seconds) : seconds);

/** Working time stays in hours however long it gets: "210h 5m", where `formatDuration` says "1w 1d". */
export function formatWorkingTime(seconds: number): string {
  if (seconds > 0 && seconds < 60) return formatDuration(seconds);
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60];
  return hours > 0 ? `${formatNumber(hours)}h ${minutes}m` : `${minutes}m`;
}
