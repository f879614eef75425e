import { useEffect } from "react";
import { useLatest } from "./use-latest";

/** Calls back every `milliseconds`; null stops it. */
export function useInterval(callback: () => void, milliseconds: number | null): void {
  const latest = useLatest(callback);
  useEffect(() => {
    if (milliseconds === null) return;
    const timer = setInterval(() => latest.current(), milliseconds);
    return () => clearInterval(timer);
  }, [latest, milliseconds]);
}
