import { memoize } from "es-toolkit";
import { getPixels } from "@/conversation/ticket-text/email-sizes";

/** Widths that fit any column are left as they are. */
const NARROW = 320;
/** Beside others in a row. */
const NARROW_IN_ROW = 100;

/** Links and spans stay as they are: what they set side by side would stand one below the other. */
const BOXES = "table, tbody, td, th, div, center, p, h1, h2, h3, h4, h5, h6";

/** Not a number if a cell leaves its width open. */
const getRowWidth = (row: Element) =>
  [...row.children].reduce((sum, cell) => sum + (getPixels(cell as HTMLElement, "width") ?? Number.NaN), 0);

/** Makes an e-mail that was written for a window of its own fit a column of any width. */
export function fitColumn(body: HTMLElement): void {
  const getTotal = memoize(getRowWidth);

  /** The share of its row that a cell asks for. */
  function getShare(cell: HTMLElement, width: number): string {
    const total = cell.parentElement ? getTotal(cell.parentElement) : 0;
    return total ? `${Math.round((100 * width) / total)}%` : "auto";
  }

  /** Newsletters adapt to a narrow column through their style sheets, which are removed. */
  function letShrink(box: HTMLElement): void {
    const narrow = box.closest("td, th") ? NARROW_IN_ROW : NARROW;
    if (Number.parseFloat(box.style.minWidth) > narrow) box.style.minWidth = "";
    const maxWidth = getPixels(box, "width") ?? 0;
    if (maxWidth <= (box.matches("td :not(td, th)") ? NARROW_IN_ROW : NARROW)) return;
    const width = box.matches("td, th") ? getShare(box, maxWidth) : "100%";
    Object.assign(box.style, { boxSizing: "border-box", width, maxWidth: `${Math.round(maxWidth)}px` });
  }

  body.querySelectorAll<HTMLElement>(BOXES).forEach(letShrink);
  for (const { style } of body.querySelectorAll("img"))
    if (Number.parseFloat(style.maxWidth) > NARROW) style.maxWidth = "100%";
}
