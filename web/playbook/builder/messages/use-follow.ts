import { type RefObject, useEffect, useEffectEvent, useMemo, useRef } from "react";

/** Above this distance from the bottom the reader is looking at something else. */
const RELEASE_DISTANCE = 48;
/** How long the scroll events of a scripted scroll are expected. Without `scrollend` its end has to be guessed. */
const GUARD_TIME = "onscrollend" in globalThis ? 1500 : 600;

interface FollowHandlers {
  /** The reader has scrolled away from the newest text. */
  onRelease: () => void;
  onReaderScroll: () => void;
}

/** Keeps a scroller at its bottom until the reader scrolls up. */
export function useFollow(viewport: RefObject<HTMLElement | null>, { onRelease, onReaderScroll }: FollowHandlers) {
  const isFollowing = useRef(true);
  const scriptedUntil = useRef(0);
  const reportRelease = useEffectEvent(onRelease);
  const reportReaderScroll = useEffectEvent(onReaderScroll);

  const actions = useMemo(() => {
    const scrollTo = (top: number, behavior: ScrollBehavior) => {
      scriptedUntil.current = performance.now() + GUARD_TIME;
      viewport.current?.scrollTo({ top, behavior });
    };
    return {
      isFollowing: () => isFollowing.current,
      follow() {
        isFollowing.current = true;
      },
      scrollTo,
      scrollToBottom(behavior: ScrollBehavior) {
        const element = viewport.current;
        if (element) scrollTo(element.scrollHeight - element.clientHeight, behavior);
      },
    };
  }, [viewport]);

  useEffect(() => {
    const element = viewport.current;
    if (!element) return;
    let touchY = 0;

    function release(): void {
      if (!isFollowing.current) return;
      isFollowing.current = false;
      reportRelease();
    }
    const listeners: Record<string, (event: never) => void> = {
      wheel: ({ deltaY }: WheelEvent) => deltaY < 0 && release(),
      touchstart({ touches }: TouchEvent) {
        touchY = touches[0]?.clientY ?? 0;
      },
      touchmove: ({ touches }: TouchEvent) => (touches[0]?.clientY ?? 0) > touchY && release(),
      scroll() {
        if (performance.now() < scriptedUntil.current) return;
        const { scrollHeight, scrollTop, clientHeight } = element;
        if (scrollHeight - scrollTop - clientHeight > RELEASE_DISTANCE) release();
        else isFollowing.current = true;
        reportReaderScroll();
      },
      scrollend() {
        scriptedUntil.current = 0;
      },
    };
    const end = new AbortController();
    for (const [name, listener] of Object.entries(listeners))
      element.addEventListener(name, listener as EventListener, { passive: true, signal: end.signal });
    return () => end.abort();
  }, [viewport]);

  return actions;
}
