import { useMemo } from "react";
import { usePreferReducedMotions } from "../motion/use-prefer-reduced-motions";
import { readMilliseconds } from "./read-milliseconds";

/** A timing token's value, re-read only when the reduced-motion preference changes. */
export function useMilliseconds(token: string): number {
  const isReduced = usePreferReducedMotions();
  // biome-ignore lint/correctness/useExhaustiveDependencies: with less motion the same token is 0.
  return useMemo(() => readMilliseconds(token), [token, isReduced]);
}
