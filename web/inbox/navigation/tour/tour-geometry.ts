import type { Placement } from "@floating-ui/react";

const CURSOR_SIZE = 42;

/** An element's box in whole pixels, grown by a padding: the reference of the highlight and the floating content. */
export class PaddedElement {
  readonly contextElement: Element;
  private readonly padding: number;

  constructor(element: Element, padding: number) {
    if (padding < 0) throw new Error("Padding must be a non-negative number");
    this.contextElement = element;
    this.padding = padding;
  }

  getBoundingClientRect() {
    const box = this.contextElement.getBoundingClientRect();
    const left = Math.ceil(box.left) - this.padding;
    const top = Math.ceil(box.top) - this.padding;
    const width = Math.ceil(box.width) + 2 * this.padding;
    const height = Math.ceil(box.height) + 2 * this.padding;
    return { x: left, y: top, left, top, width, height, right: left + width, bottom: top + height };
  }

  get clientWidth(): number {
    return this.getBoundingClientRect().width;
  }

  get clientHeight(): number {
    return this.getBoundingClientRect().height;
  }
}

/** Where the cursor goes within the floating box: on the edge that faces the reference. */
export function getTourCursorPosition(
  placement: Placement,
  { x, y }: { x?: number; y?: number },
  referenceHeight: number,
  referenceWidth: number,
  floating?: { width: number; height: number },
): { left: string; top: string } {
  const [side, alignment] = placement.split("-");
  const direction = { start: 1, end: -1 }[alignment ?? ""] ?? 0;
  const along = (point: number | undefined, shift: number) =>
    `${point === undefined ? 0 : point + direction * shift}px`;
  const farEdge = (size?: number) => (size === undefined ? `calc(100% - ${CURSOR_SIZE}px)` : `${size - CURSOR_SIZE}px`);

  if (side === "left" || side === "right") {
    return { left: side === "left" ? farEdge(floating?.width) : "0px", top: along(y, referenceHeight / 4) };
  }
  const shift = (referenceWidth < CURSOR_SIZE ? referenceWidth : referenceWidth - CURSOR_SIZE) / 4;
  return { left: along(x, shift), top: side === "top" ? farEdge(floating?.height) : "0px" };
}
