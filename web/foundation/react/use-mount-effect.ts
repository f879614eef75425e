import { type EffectCallback, useEffect } from "react";

/** Runs the effect once, on mount. */
export function useMountEffect(effect: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs on mount only.
  useEffect(effect, []);
}
