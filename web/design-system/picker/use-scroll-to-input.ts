/*
 * Scrolls the input within a container into view when the container comes into sight, and again
 * when the selection grows while it is there. The caller has to attach `containerRef`, which
 * serves both the observer and the search for the input.
 */
import { useCallback, useEffect, useRef } from "react";
import { useIntersectionObserver } from "../measurement/use-intersection-observer";

/** Keeps a search field in sight while the tags before it push it down. */
export function useScrollToInput(selectedCount: number) {
  const container = useRef<HTMLElement | null>(null);
  const { ref: observe, isIntersecting } = useIntersectionObserver({ threshold: 0.1 });
  const containerRef = useCallback(
    (element: HTMLElement | null) => {
      container.current = element;
      return observe(element);
    },
    [observe],
  );
  const scrollInputIntoView = useCallback(() => {
    container.current?.querySelector("input")?.scrollIntoView({ block: "nearest", behavior: "smooth" });
  }, []);

  const lastCount = useRef(selectedCount);
  useEffect(() => {
    if (isIntersecting) scrollInputIntoView();
  }, [isIntersecting, scrollInputIntoView]);
  useEffect(() => {
    // Going from 2 to 3 scrolls, from 3 to 2 doesn't. The count is also remembered out of sight,
    // where the effect above takes over on return.
    if (isIntersecting && selectedCount > lastCount.current) scrollInputIntoView();
    lastCount.current = selectedCount;
  }, [selectedCount, isIntersecting, scrollInputIntoView]);
  return { containerRef, scrollInputIntoView };
}
