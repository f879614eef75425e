import { sum } from "es-toolkit";

export const COLUMNS = 8;

/** The index one row up or down in a grid of sections, given their sizes. Wraps around from the last to the first. */
export function moveByRow(sizes: readonly number[], index: number, step: 1 | -1): number {
  const startOf = (section: number) => sum(sizes.slice(0, section));
  const section = sizes.findLastIndex((_, at) => startOf(at) <= index);
  const offset = index - startOf(section);
  const target = offset + step * COLUMNS;
  if (target >= 0 && target < (sizes[section] ?? 0)) return startOf(section) + target;

  const next = (section + step + sizes.length) % sizes.length;
  const last = (sizes[next] ?? 1) - 1;
  const rowStart = step === 1 ? 0 : last - (last % COLUMNS);
  return startOf(next) + Math.min(rowStart + (offset % COLUMNS), last);
}
