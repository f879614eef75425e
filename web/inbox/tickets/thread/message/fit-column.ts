import { getPixels } from "@/conversation/ticket-text/email-sizes";

/** Widths that fit any column are left as they are. */
const NARROW = 320;

/** The share of its row that a cell asks for; undefined if another cell leaves its width open. */
function getShare(cell: HTMLElement, width: number): string {
  const widths = [...(cell.parentElement?.children ?? [])].map((other) => getPixels(other as HTMLElement, "width"));
  const total = widths.reduce<number>((sum, other = Number.NaN) => sum + other, 0);
  return total ? `${Math.round((100 * width) / total)}%` : "auto";
}

/** Newsletters adapt to a narrow column through their style sheets, which are removed. */
function letShrink(box: HTMLElement): void {
  if (Number.parseFloat(box.style.minWidth) > NARROW) box.style.minWidth = "";
  const maxWidth = getPixels(box, "width") ?? 0;
  if (maxWidth <= NARROW) return;
  const width = box.matches("td, th") ? getShare(box, maxWidth) : "100%";
  Object.assign(box.style, { boxSizing: "border-box", width, maxWidth: `${Math.round(maxWidth)}px` });
}

/** Makes an e-mail that was written for a window of its own fit a column of any width. */
export function fitColumn(body: HTMLElement): void {
  body.querySelectorAll<HTMLElement>("table, td, th, div").forEach(letShrink);
}
