import { useEffect, useState } from "react";

/** The width of a virtual list without its scrollbar. Pass `scrollerRef` to the list. */
export function useScrollerContentWidth() {
  const [scroller, scrollerRef] = useState<HTMLElement | Window | null>(null);
  const [contentWidth, setContentWidth] = useState<number>();
  useEffect(() => {
    if (!(scroller instanceof HTMLElement)) return setContentWidth(undefined);
    const observer = new ResizeObserver(() => setContentWidth(scroller.clientWidth));
    observer.observe(scroller);
    return () => observer.disconnect();
  }, [scroller]);
  return { contentWidth, scrollerRef };
}
