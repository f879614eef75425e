import { clamp } from "es-toolkit";

/** How many of the newest conversations are shown whole. The others pile up behind the last of them. */
const FULL_ROWS = 4;

interface PilePlace {
  /** Counted from the top. */
  row: number;
  /** How far behind the last row it is; 0 in a row of its own. */
  pileIndex: number;
}

/** `depth` 0 is the newest conversation. */
export function getPilePlace(depth: number): PilePlace {
  const row = Math.min(depth, FULL_ROWS - 1);
  return { row, pileIndex: depth - row };
}

/** The place of the empty card behind a pile of so many conversations. */
export const getGhostPlace = (count: number): PilePlace => {
  const row = clamp(count - 1, 0, FULL_ROWS - 1);
  return { row, pileIndex: count - row };
};
