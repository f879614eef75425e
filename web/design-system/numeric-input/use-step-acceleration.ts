/*
 * Calls `updateValue` over and over after a press, first slowly and then faster. A press sets one
 * timeout per stage, and each timeout swaps the running interval for a quicker one. Both kinds of
 * timer live in refs, so starting, stopping and unmounting work on the same set without a render.
 */
import { useCallback, useEffect, useRef } from "react";
import { useLatest } from "@/foundation/react/use-latest";

export type StepDirection = 1 | -1;

interface StepAccelerationOptions {
  autoAccelerate?: boolean;
  disabled?: boolean;
  updateValue: (direction: StepDirection) => void;
}

/** From these moments after the press on, the value steps this often. All in milliseconds. */
const STAGES = [
  { after: 500, every: 120 },
  { after: 2000, every: 80 },
  { after: 4000, every: 30 },
  { after: 6000, every: 10 },
];

/** Repeats the step while a button is held, at an increasing rate. */
export function useStepAcceleration({
  autoAccelerate = false,
  disabled = false,
  updateValue,
}: StepAccelerationOptions) {
  const latestUpdate = useLatest(updateValue);
  const stages = useRef<ReturnType<typeof setTimeout>[]>([]);
  const repeat = useRef<ReturnType<typeof setInterval>>(undefined);

  const clearAcceleration = useCallback(() => {
    // Pending stages must go too, or a later one would start a new interval after the release.
    for (const stage of stages.current) clearTimeout(stage);
    stages.current = [];
    clearInterval(repeat.current);
  }, []);

  const startAcceleration = useCallback(
    (direction: StepDirection) => {
      if (disabled || !autoAccelerate) return;
      // A second press without a release would otherwise leave the first one's timers running
      // beside its own.
      clearAcceleration();
      stages.current = STAGES.map(({ after, every }) =>
        setTimeout(() => {
          clearInterval(repeat.current);
          repeat.current = setInterval(() => latestUpdate.current(direction), every);
        }, after),
      );
    },
    [autoAccelerate, disabled, clearAcceleration, latestUpdate],
  );

  useEffect(() => {
    if (disabled) clearAcceleration();
  }, [disabled, clearAcceleration]);
  // Stops the timers on unmount.
  useEffect(() => clearAcceleration, [clearAcceleration]);
  return { startAcceleration, clearAcceleration };
}
