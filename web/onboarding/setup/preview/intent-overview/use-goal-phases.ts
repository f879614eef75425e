import { useEffect, useState } from "react";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";

type Phase = 0 | 1 | 2;

/** When each customer joins the figure, in milliseconds from the start. */
const PHASES: readonly { delay: number; phase: Phase }[] = [
  { delay: 500, phase: 1 },
  { delay: 1700, phase: 2 },
];
/** The figure follows the customer. */
const TOTAL_OFFSET = 300;
const LAST_PHASE = 2;

/** Counts up once after mounting, if it is running. */
export function useGoalPhases(isRunning: boolean): { mergePhase: Phase; totalPhase: Phase } {
  const isStill = usePreferReducedMotions();
  const [mergePhase, setMergePhase] = useState<Phase>(0);
  const [totalPhase, setTotalPhase] = useState<Phase>(0);

  useEffect(() => {
    if (!isRunning || isStill) return;
    const timers = PHASES.flatMap(({ delay, phase }) => [
      setTimeout(() => setMergePhase(phase), delay),
      setTimeout(() => setTotalPhase(phase), delay + TOTAL_OFFSET),
    ]);
    return () => timers.forEach(clearTimeout);
  }, [isRunning, isStill]);

  return isRunning && isStill ? { mergePhase: LAST_PHASE, totalPhase: LAST_PHASE } : { mergePhase, totalPhase };
}
