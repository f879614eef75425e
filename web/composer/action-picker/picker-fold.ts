import { type RefObject, useLayoutEffect, useState } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";

export interface PickerFoldSize {
  width: number;
  height: number;
}

const DURATION = 180;

/** The popover's size, taken just before its rows are replaced. */
export const getPickerFoldSize = (popover: HTMLElement | null): PickerFoldSize | undefined =>
  popover ? { width: popover.clientWidth, height: popover.clientHeight } : undefined;

/** Animates a list from its former size to its own. Returns true while it shrinks. */
export function usePickerFold(listRef: RefObject<HTMLElement | null>, from: PickerFoldSize | undefined): boolean {
  const [isFolding, setIsFolding] = useState(false);
  useLayoutEffect(() => {
    const list = listRef.current;
    if (!list || !from || prefersReducedMotion()) return;
    const { offsetWidth: width, offsetHeight: height } = list;
    const frames = [from, { width, height }].map((size) => ({ width: `${size.width}px`, height: `${size.height}px` }));
    const animation = list.animate(frames, { duration: DURATION, easing: "ease-out" });
    setIsFolding(height < from.height);
    animation.onfinish = () => setIsFolding(false);
    return () => {
      animation.cancel();
      setIsFolding(false);
    };
  }, [listRef, from]);
  return isFolding;
}
