import { useEffect } from "react";
import { useLatest } from "./use-latest";

/** Runs the newest callback when the component goes away. */
export function useUnmountEffect(effect: () => void): void {
  const latest = useLatest(effect);
  useEffect(() => () => latest.current(), [latest]);
}
