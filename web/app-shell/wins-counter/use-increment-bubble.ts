/*
 * Runs the timing of one bubble. The first effect starts an update and brings it to "revealing",
 * and the second counts down from there to "dismissing" and "idle" and then calls onComplete. They
 * share the remaining times in a ref, which the first has to fill before the second reads it.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";

const ENTER_TIME = 180;
const REVEAL_DELAY = { withAvatar: 600, plain: 16 };
const DISMISS_DELAY = 5000;
/**
 * Counted from the same start as DISMISS_DELAY, so "dismissing" lasts 180 ms.
 */
const IDLE_DELAY = 5180;

export type BubblePhase = "idle" | "entering" | "entered" | "revealing" | "dismissing";

interface BubbleOptions {
  update: { id: number; label: string; hasAvatar: boolean } | undefined;
  isBubbleHovered: boolean;
  onComplete: () => void;
}

/** Takes the bubble of an update through its phases. The pointer holds it while it can be read. */
export function useIncrementBubble({ update, isBubbleHovered, onComplete }: BubbleOptions) {
  const { id, label = "", hasAvatar = false } = update ?? {};
  const [animationPhase, setPhase] = useState<BubblePhase>("idle");
  const remaining = useRef({ dismissing: 0, idle: 0 });
  // Lets the timer call the latest onComplete without making it a dependency, which would restart
  // the countdown.
  const complete = useEffectEvent(onComplete);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another label is another update.
  useEffect(() => {
    if (id === undefined) return setPhase("idle");
    remaining.current = { dismissing: DISMISS_DELAY, idle: IDLE_DELAY };
    setPhase(hasAvatar ? "entering" : "entered");
    // With a picture the phases are "entering" at 0 ms, "entered" at 180 and "revealing" at 600.
    // Without one, "entered" comes at once and "revealing" after 16.
    const timers = [setTimeout(() => setPhase("revealing"), hasAvatar ? REVEAL_DELAY.withAvatar : REVEAL_DELAY.plain)];
    if (hasAvatar) timers.push(setTimeout(() => setPhase("entered"), ENTER_TIME));
    return () => timers.forEach(clearTimeout);
  }, [id, label, hasAvatar]);

  const isRevealed = animationPhase === "revealing" || animationPhase === "dismissing";
  // Once dismissing has begun, the pointer can't bring the bubble back.
  const isHeld = isBubbleHovered && animationPhase === "revealing";
  // biome-ignore lint/correctness/useExhaustiveDependencies: each update has its own time.
  useEffect(() => {
    if (!isRevealed || isHeld) return;
    const start = Date.now();
    const { dismissing, idle } = remaining.current;
    const timers = [
      setTimeout(() => setPhase("dismissing"), dismissing),
      setTimeout(() => {
        setPhase("idle");
        complete();
      }, idle),
    ];
    // Saves what is left when the pointer stops the countdown. Stopped after 2000 ms, it goes on
    // later with 3000 and 3180.
    return () => {
      timers.forEach(clearTimeout);
      const elapsed = Date.now() - start;
      remaining.current = { dismissing: Math.max(dismissing - elapsed, 0), idle: Math.max(idle - elapsed, 0) };
    };
  }, [isRevealed, isHeld, id]);

  const isBubbleVisible = id !== undefined && animationPhase !== "idle";
  return { animationPhase, isBubbleVisible, displayedIncrement: isBubbleVisible ? label : "" };
}
