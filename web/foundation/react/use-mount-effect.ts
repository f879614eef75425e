import { type EffectCallback, useEffect } from "react";

/** Runs once, when the component appears. */
export function useMountEffect(effect: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: that it runs once is the point.
  useEffect(effect, []);
}
