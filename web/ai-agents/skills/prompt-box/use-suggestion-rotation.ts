/*
 * Turns through the suggestions on a timer, with as many per page as the container has room for.
 * The measured width sets the page size, the interval moves the page on, and the visible
 * suggestions are computed from both. A leaving flag goes up shortly before each change.
 */
import { useEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { SKILL_SUGGESTIONS, type SkillSuggestion } from "./skill-suggestions";

const INTERVAL = 6000;
const LEAVING_TIME = 180;
const CHIP_WIDTH = 180;
const MAX_PER_PAGE = 4;

/** How many suggestions stand side by side. */
const getPageSize = (width: number): number => Math.min(MAX_PER_PAGE, Math.max(1, Math.floor(width / CHIP_WIDTH)));

/** Begins again after the last suggestion, so that every page is full. */
export const getPage = (page: number, perPage: number): SkillSuggestion[] =>
  Array.from(
    { length: perPage },
    (_, at) => SKILL_SUGGESTIONS[(page * perPage + at) % SKILL_SUGGESTIONS.length],
  ).filter((suggestion) => suggestion !== undefined);

/** Shows a few suggestions at a time, in turn. */
export function useSuggestionRotation({ isPaused }: { isPaused: boolean }) {
  const containerRef = useRef<HTMLDivElement>(null);
  const [{ page, perPage }, setRotation] = useState({ page: 0, perPage: 2 });
  const [isLeaving, setIsLeaving] = useState(false);

  useEffect(
    () =>
      sharedResizeObserver.observe(containerRef.current, ({ width }) => {
        // A width of 500 gives 2 chips, 100 still gives 1, and 1000 is capped at 4.
        const next = getPageSize(width);
        // A page number points to other suggestions once the size changes, so the count starts
        // over.
        setRotation((current) => (current.perPage === next ? current : { page: 0, perPage: next }));
      }),
    [],
  );

  useEffect(() => {
    if (isPaused) return;
    let leaving: ReturnType<typeof setTimeout> | undefined;
    const timer = setInterval(() => {
      if (document.hidden) return;
      setIsLeaving(true);
      leaving = setTimeout(() => {
        // Grows without a limit, as getPage wraps it round the list.
        setRotation((current) => ({ ...current, page: current.page + 1 }));
        setIsLeaving(false);
      }, LEAVING_TIME);
    }, INTERVAL);
    return () => {
      clearInterval(timer);
      clearTimeout(leaving);
      // A pause in the middle of a change cancels it, so the current page must stop leaving.
      setIsLeaving(false);
    };
  }, [isPaused]);

  return { containerRef, suggestions: getPage(page, perPage), pageKey: `${page}-${perPage}`, isLeaving };
}
