import { pointer, useValueAtRest } from "./use-value-at-rest";

/** The rows of lists and tables, and the actions that float beside one. */
const ROWS = "[data-row], tbody tr, [data-row-actions]";

/** A row's menu, picker or card is open, and would move with its row. */
const OPEN_IN_ROW = `:is(${ROWS}) :is([aria-haspopup][aria-expanded="true"], [data-card-open])`;

/** How long somebody reads a row, or what is open in it, without a movement or a press. */
const READING_TIME = 4000;

/** A click has its result this soon. */
const RESPONSE_TIME = 1000;

/** Whether the change that has waited so long is probably the result of a press. */
function isResult(waited: number): boolean {
  const { movedAt, clickedAt, pressedAt } = pointer;
  // Whoever has pressed a key reads no row until the pointer moves.
  if (pressedAt > movedAt) return true;
  const arrivedAt = performance.now() - waited;
  // A search takes longer than a click.
  const isSearching = document.activeElement?.matches("[type=search]") === true;
  return arrivedAt - clickedAt < RESPONSE_TIME || (isSearching && arrivedAt - pressedAt < READING_TIME);
}

function isRead(waited: number): boolean {
  if (performance.now() - Math.max(pointer.movedAt, pointer.pressedAt) >= READING_TIME) return false;
  if (document.querySelector(OPEN_IN_ROW)) return true;
  // Nobody misses a change for long who keeps moving the pointer.
  return !isResult(waited) && waited < READING_TIME && Boolean(pointer.element?.closest(ROWS));
}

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
    isRead,
    isInPlace: (shown, newest) => isInPlace(getIds(shown), getIds(newest)),
  });
}
