import { useEffect, useRef, useState } from "react";

function findScrollingAncestor(element: Element): Element | null {
  for (let ancestor = element.parentElement; ancestor; ancestor = ancestor.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(ancestor).overflowY)) return ancestor;
  }
  return null;
}

/** The open state of a row's menu. Scrolling the list closes it, since its row moves away below it. */
export function useItemMenuState() {
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const itemRef = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!isMenuOpen || !itemRef.current) return;
    const scroller = findScrollingAncestor(itemRef.current);
    const close = () => setIsMenuOpen(false);
    scroller?.addEventListener("scroll", close, { passive: true });
    return () => scroller?.removeEventListener("scroll", close);
  }, [isMenuOpen]);

  return { isMenuOpen, onMenuOpenChange: setIsMenuOpen, itemRef };
}
