/** Whether the element shows its beginning, or at most `threshold` pixels below it. */
export function isScrolledToTop({ scrollTop }: Element, threshold = 0): boolean {
  return scrollTop <= threshold;
}
