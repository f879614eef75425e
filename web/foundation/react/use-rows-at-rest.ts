import { useValueAtRest } from "./use-value-at-rest";

/** The rows of lists and tables, and the actions that float beside one. */
const ROWS = "[data-row], tbody tr, [data-row-actions]";

/** A row's menu, picker or card is open, and would move with its row. */
const OPEN_IN_ROW = `:is(${ROWS}) :is([aria-haspopup][aria-expanded="true"], [data-card-open])`;

/** Long enough to read a row and to press it without another look. */
const READING_TIME = 2500;

const isInUse = () => document.querySelector(OPEN_IN_ROW) !== null;

/** Whether rows were only added at the end, or all of them replaced, as by another filter. */
function isInPlace(shown: readonly string[], newest: readonly string[]): boolean {
  if (shown.every((id, index) => id === newest[index])) return true;
  const ids = new Set(newest);
  return !shown.some((id) => ids.has(id));
}

/**
 * The newest rows that came while nobody pointed at one: what comes, goes or changes its order by itself waits until the
 * pointer has rested, and as long as a row's menu is open.
 */
export function useRowsAtRest<T extends readonly string[]>(rows: T): T;
export function useRowsAtRest<T>(rows: T, getIds: (rows: T) => readonly string[]): T;
export function useRowsAtRest<T>(rows: T, getIds = (ids: T) => ids as readonly string[]): T {
  return useValueAtRest(rows, {
    target: ROWS,
    pause: READING_TIME,
    isInUse,
    isInPlace: (shown, newest) => isInPlace(getIds(shown), getIds(newest)),
  });
}
