import { useEffect } from "react";
import { useLatest } from "./use-latest";

/** Runs the latest callback on unmount. */
export function useUnmountEffect(effect: () => void): void {
  const latest = useLatest(effect);
  useEffect(() => () => latest.current(), [latest]);
}
