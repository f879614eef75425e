const STEP = 24;

/** An element in view, and where it was. */
export interface ScrollAnchor {
  element: Element;
  top: number;
}

/** Finds the topmost element in view that matches the selector. Without one, any that begins in view. */
export function findScrollAnchor(container: Element, selector?: string): ScrollAnchor | undefined {
  const frame = container.getBoundingClientRect();
  const x = frame.left + frame.width / 2;
  const measure = (element: Element): ScrollAnchor => ({ element, top: element.getBoundingClientRect().top });
  let cutOff: ScrollAnchor | undefined;
  for (let y = frame.top + 1; y < frame.bottom; y += STEP) {
    const hit = document.elementFromPoint(x, y);
    const element = selector ? hit?.closest(selector) : hit;
    if (!element || element === container || !container.contains(element)) continue;
    const anchor = measure(element);
    if (selector || anchor.top >= frame.top) return anchor;
    // What begins further up may grow there itself. Many e-mails are one such element, with line breaks and images.
    const inner = Array.from(element.children, measure).find(({ top }) => top >= frame.top);
    if (inner) return inner;
    cutOff ??= anchor;
  }
  return cutOff;
}

/** Scrolls the element back to where it was. */
export function holdScrollAnchor(container: Element, { element, top }: ScrollAnchor): void {
  container.scrollTop += element.getBoundingClientRect().top - top;
}
