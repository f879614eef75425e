/*
 * Observes whichever element the ref is attached to and keeps the reported entry as state. Until
 * the first report, the element counts as not visible.
 */
import { useCallback, useState } from "react";

/** Whether an element can be seen. */
export function useIntersectionObserver({
  root = null,
  rootMargin = "0px",
  threshold = 0,
}: {
  root?: Element | null;
  rootMargin?: string;
  threshold?: number;
} = {}) {
  const [entry, setEntry] = useState<IntersectionObserverEntry | null>(null);
  const ref = useCallback(
    (element: Element | null) => {
      if (!element) return;
      const observer = new IntersectionObserver(([first]) => setEntry(first ?? null), { root, rootMargin, threshold });
      observer.observe(element);
      // React calls this when the element goes or a changed option makes a new ref.
      return () => observer.disconnect();
    },
    [root, rootMargin, threshold],
  );
  return { ref, isIntersecting: entry?.isIntersecting ?? false, entry };
}
