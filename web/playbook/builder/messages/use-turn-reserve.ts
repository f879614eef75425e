import { type RefObject, useEffect, useMemo, useRef } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { useFollow } from "./use-follow";

/** Above a turn that is held at the top of the view. */
const TOP_OFFSET = 24;
/** From this share of the view on, the reserve has room for a short answer and its question. */
const PINNING_FRACTION = 0.5;

interface TurnReserveElements {
  viewport: RefObject<HTMLElement | null>;
  content: RefObject<HTMLElement | null>;
  /** The empty space below the content. */
  reserve: RefObject<HTMLElement | null>;
}

/**
 * Scrolls the conversation. A new turn moves to the top of the view, and the space below it is kept free for the answer.
 * A longer answer is followed until the reader scrolls up. Returns a function for the start of a turn.
 */
export function useTurnReserve({ viewport, content, reserve }: TurnReserveElements): () => void {
  const anchor = useRef<HTMLElement | null>(null);
  const size = useRef(0);

  const { setReserve, computeReserve, releaseReserve, getContentHeight } = useMemo(() => {
    const setReserve = (pixels: number) => {
      size.current = pixels;
      reserve.current?.style.setProperty("--turn-reserve", `${pixels}px`);
      if (pixels === 0) anchor.current = null;
    };
    const getContentHeight = () => (viewport.current?.scrollHeight ?? 0) - (reserve.current?.offsetHeight ?? 0);
    return {
      setReserve,
      getContentHeight,
      computeReserve() {
        const view = viewport.current;
        if (!view || !anchor.current) return 0;
        const room = getAnchorTop(view, anchor.current) - TOP_OFFSET + view.clientHeight;
        return Math.max(0, Math.round(room - getContentHeight()));
      },
      releaseReserve() {
        const view = viewport.current;
        if (size.current === 0 || !view) return;
        if (view.scrollTop + view.clientHeight <= getContentHeight()) setReserve(0);
      },
    };
  }, [viewport, reserve]);

  const { isFollowing, follow, scrollTo, scrollToBottom } = useFollow(viewport, {
    onRelease: releaseReserve,
    onReaderScroll: releaseReserve,
  });

  useEffect(() => {
    function handleResize(): void {
      if (anchor.current) {
        setReserve(computeReserve());
        if (size.current > 0) return;
      }
      if (isFollowing()) scrollToBottom("instant");
    }
    const unsubscribe = [content, viewport].map(({ current }) => sharedResizeObserver.observe(current, handleResize));
    return () => {
      for (const end of unsubscribe) end();
    };
  }, [content, viewport, setReserve, computeReserve, isFollowing, scrollToBottom]);

  return function startTurn(): void {
    const view = viewport.current;
    const group = [...(content.current?.querySelectorAll<HTMLElement>("[data-message-group]") ?? [])].at(-1);
    if (!view || !group) return;
    follow();
    if (anchor.current && size.current >= view.clientHeight * PINNING_FRACTION) return;
    if (getContentHeight() <= view.clientHeight) {
      setReserve(0);
      return;
    }
    const turn = group.lastElementChild instanceof HTMLElement ? group.lastElementChild : group;
    anchor.current = turn;
    const top = Math.max(0, getAnchorTop(view, turn) - TOP_OFFSET);
    setReserve(computeReserve());
    scrollTo(top, prefersReducedMotion() ? "instant" : "smooth");
  };
}

function getAnchorTop(view: HTMLElement, element: HTMLElement): number {
  return element.getBoundingClientRect().top - view.getBoundingClientRect().top + view.scrollTop;
}
