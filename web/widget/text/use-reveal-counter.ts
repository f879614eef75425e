import { useEffect, useEffectEvent, useRef, useState } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";

const WORD_INTERVAL_MS = 45;
const ACCELERATED_WORD_INTERVAL_MS = 15;
const MAX_WORDS_PER_FRAME = 3;
/** The last word's entrance must end before the reveal does. */
export const SETTLE_DELAY_MS = 300;

export type AnimatingChangeHandler = (isAnimating: boolean, isFinished?: boolean) => void;

interface RevealOptions {
  /** The parsed text. Every new one ends with a report, also when it has no more words than the last. */
  tree: { totalWordCount: number };
  onAnimatingChange?: AnimatingChangeHandler;
  /** Changes whenever the text is no continuation of the last one, which restarts the reveal. */
  generation: number;
  isPageVisible?: boolean;
  isAccelerated?: boolean;
}

/** Returns how many words are visible. */
export function useRevealCounter({
  tree,
  onAnimatingChange,
  generation,
  isPageVisible = true,
  isAccelerated = false,
}: RevealOptions): number {
  const [shown, setShown] = useState({ generation, count: 0 });
  const progress = useRef(shown);
  const isAnimating = useRef(false);

  const report = useEffectEvent<AnimatingChangeHandler>((...change) => {
    isAnimating.current = change[0];
    onAnimatingChange?.(...change);
  });
  const getInterval = useEffectEvent(() => (isAccelerated ? ACCELERATED_WORD_INTERVAL_MS : WORD_INTERVAL_MS));
  useEffect(() => {
    const { totalWordCount } = tree;
    const show = (count: number) => {
      progress.current = { generation, count };
      setShown(progress.current);
    };
    if (totalWordCount === 0 || !isPageVisible) {
      show(totalWordCount);
      report(false, totalWordCount > 0);
      return;
    }
    if (!isAnimating.current) report(true);
    if (progress.current.generation !== generation) show(0);

    let pace: { interval: number; origin: number } | undefined;
    let settleTimer: ReturnType<typeof setTimeout> | undefined;
    let frame = requestAnimationFrame(function advance(now) {
      const { count } = progress.current;
      const interval = getInterval();
      // Starting one word ahead keeps the reveal moving when chunks arrive faster than words do.
      if (pace?.interval !== interval) pace = { interval, origin: now - (count + 1) * interval };
      const due = Math.max(count, Math.floor((now - pace.origin + 1) / interval));
      const next = Math.min(totalWordCount, due, count + MAX_WORDS_PER_FRAME);
      if (next !== count) show(next);
      if (next < totalWordCount) frame = requestAnimationFrame(advance);
      else settleTimer = setTimeout(() => report(false, true), prefersReducedMotion() ? 0 : SETTLE_DELAY_MS);
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(settleTimer);
    };
  }, [tree, generation, isPageVisible]);

  if (!isPageVisible) return tree.totalWordCount;
  return shown.generation === generation ? shown.count : 0;
}
