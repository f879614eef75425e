/**
 * Computes the width inside the parent's padding and, in a flex row that can't wrap, takes off the
 * siblings and the gaps. A computed value that isn't a number, such as a gap of "normal", counts
 * as 0.
 */
const pixels = (value: string) => Number.parseFloat(value) || 0;

/** What the parent has left for the wrapper beside its other children. */
export function measureAvailableWidth(wrapper: HTMLElement | null): number {
  const parent = wrapper?.parentElement;
  // The collapse hook takes 0 as not measurable and leaves its decision as it is.
  if (!parent) return 0;
  const { display, flexDirection, flexWrap, columnGap, paddingLeft, paddingRight } = getComputedStyle(parent);
  const width = parent.clientWidth - pixels(paddingLeft) - pixels(paddingRight);
  const isSingleRow = display.endsWith("flex") && flexDirection.startsWith("row") && flexWrap === "nowrap";
  if (!isSingleRow) return Math.max(0, width);
  // There are as many gaps as siblings. In a parent of 500 with two siblings of 100 and a gap of
  // 10, 500 - 200 - 20 = 280 is left.
  const others = [...parent.children].filter((child) => child !== wrapper);
  const taken = others.reduce((total, child) => total + child.getBoundingClientRect().width, 0);
  return Math.max(0, width - taken - pixels(columnGap) * others.length);
}
