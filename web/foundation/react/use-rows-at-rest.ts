import { REACTION_TIME, useValueAtRest } from "./use-value-at-rest";

/** The rows of lists and tables, and the actions that float beside one. */
const ROWS = ":is([data-row], tbody tr, [data-row-actions])";
const POINTED = `${ROWS}:hover`;
/** A row that is being pressed, or has its menu, picker or card open. */
const OPEN = `${ROWS}:active, ${ROWS} :is([aria-haspopup][aria-expanded="true"], [data-card-open])`;

/** The row that somebody pointed at before the rows last moved. */
let before: { row: Element; place: DOMRect; at: number } | undefined;

function rememberRow(): void {
  const row = document.querySelector(POINTED);
  before = row ? { row, place: row.getBoundingClientRect(), at: performance.now() } : undefined;
}

/** The row that was pressed last. */
let pressed: { row: Element | null; at: number } = { row: null, at: Number.NEGATIVE_INFINITY };

/** Whether the press ends a double click that has begun on another row. What its first click did may have moved the rows. */
export function isOnOtherRow({ target, detail, timeStamp }: MouseEvent): boolean {
  const last = pressed;
  pressed = { row: (target as Element).closest(ROWS), at: timeStamp };
  // The browser also counts slower clicks, which somebody means.
  return detail > 1 && timeStamp - last.at < REACTION_TIME && pressed.row !== null && pressed.row !== last.row;
}

/** Whether the press meets a row that has just come under the pointer. */
export function isJustMoved({ target, clientX, clientY }: MouseEvent): boolean {
  if (!before || performance.now() - before.at > REACTION_TIME) return false;
  const { left, right, top, bottom } = before.place;
  const isSamePlace = clientX >= left && clientX < right && clientY >= top && clientY < bottom;
  return isSamePlace && !before.row.contains(target as Element);
}

/** Whether rows were only added at the end, or all of them replaced, as by another filter. */
function isInPlace(shown: readonly string[], newest: readonly string[]): boolean {
  if (shown.every((id, index) => id === newest[index])) return true;
  const ids = new Set(newest);
  return !shown.some((id) => ids.has(id));
}

/** The newest rows, which hold still while somebody points at one or has something of one open. */
export function useRowsAtRest<T extends readonly string[]>(rows: T): T;
export function useRowsAtRest<T>(rows: T, getIds: (rows: T) => readonly string[]): T;
export function useRowsAtRest<T>(rows: T, getIds = (ids: T) => ids as readonly string[]): T {
  return useValueAtRest(rows, {
    pointed: POINTED,
    open: OPEN,
    isInPlace: (shown, newest) => isInPlace(getIds(shown), getIds(newest)),
    onMove: rememberRow,
  });
}
