import { useEffect, useEffectEvent } from "react";

/** Runs the latest callback on unmount. */
export function useUnmountEffect(effect: () => void): void {
  const run = useEffectEvent(effect);
  useEffect(() => () => run(), []);
}
