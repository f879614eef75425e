import { useEffect, useState } from "react";

/** How long an element must stand still, so that a spotlight doesn't chase a panel that is sliding in. */
const SETTLE_TIME = 300;

function useElementById(id: string): HTMLElement | null {
  const [element, setElement] = useState<HTMLElement | null>(null);
  useEffect(() => {
    const find = () => setElement(document.getElementById(id));
    const observer = new MutationObserver(find);
    observer.observe(document.body, { childList: true, subtree: true });
    find();
    return () => observer.disconnect();
  }, [id]);
  return element;
}

/**
 * The element with this id and its box, once it has stopped moving. It is measured every frame, and so follows scrolls
 * and resizes.
 */
export function useSettledTarget(id: string): { element: HTMLElement; box: DOMRect } | null {
  const element = useElementById(id);
  const [settled, setSettled] = useState<{ element: HTMLElement; box: DOMRect } | null>(null);
  useEffect(() => {
    if (!element) return;
    let last = { box: new DOMRect(Number.NaN), since: 0, isReported: false };
    let frame = requestAnimationFrame(function measure(now) {
      const box = element.getBoundingClientRect();
      const hasMoved = box.top !== last.box.top || box.left !== last.box.left;
      const hasResized = box.width !== last.box.width || box.height !== last.box.height;
      if (hasMoved) setSettled(null);
      if (hasMoved || hasResized) last = { box, since: hasMoved ? now : last.since, isReported: false };
      if (!last.isReported && now - last.since >= SETTLE_TIME) {
        last.isReported = true;
        setSettled({ element, box });
      }
      frame = requestAnimationFrame(measure);
    });
    return () => cancelAnimationFrame(frame);
  }, [element]);
  return settled?.element === element ? settled : null;
}
