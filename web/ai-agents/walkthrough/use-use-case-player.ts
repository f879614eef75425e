import { useRef, useState } from "react";
import { useIntersectionObserver } from "@/design-system/measurement/use-intersection-observer";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";

/**
 * Shows use cases one after another. The story of the selected one reports its end, and runs only while `isPlaying`:
 * not when it is paused or out of sight.
 */
export function useUseCasePlayer(count: number) {
  const { ref: rootRef, isIntersecting: isVisible } = useIntersectionObserver();
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [isPaused, setIsPaused] = useState(prefersReducedMotion);
  const isAdvanceHeld = useRef(false);
  const isAdvancePending = useRef(false);

  function select(index: number): void {
    if (index === selectedIndex) return;
    isAdvancePending.current = false;
    setSelectedIndex(index);
    setIsPaused(false);
  }
  const advance = () => select((selectedIndex + 1) % count);

  return {
    rootRef,
    selectedIndex,
    isPaused,
    isPlaying: isVisible && !isPaused,
    select,
    togglePause: () => setIsPaused(!isPaused),
    /** Keeps the use case on screen, such as while its cards are read. */
    holdAdvance(isHeld: boolean): void {
      isAdvanceHeld.current = isHeld;
      if (!isHeld && isAdvancePending.current) advance();
    },
    handleEnded(): void {
      if (isAdvanceHeld.current) isAdvancePending.current = true;
      else advance();
    },
  };
}
