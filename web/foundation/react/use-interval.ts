/*
 * Runs a callback on a repeating timer; a new callback doesn't restart it, since only a change of
 * `milliseconds` re-runs the effect.
 */
import { useEffect, useEffectEvent } from "react";

/** Calls back every `milliseconds`; null stops it. */
export function useInterval(callback: () => void, milliseconds: number | null): void {
  const tick = useEffectEvent(callback);
  useEffect(() => {
    if (milliseconds === null) return;
    const timer = setInterval(() => tick(), milliseconds);
    return () => clearInterval(timer);
  }, [milliseconds]);
}
