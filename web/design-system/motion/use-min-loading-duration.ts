import { useEffect, useRef, useState } from "react";

/** The loading flag to show: once on, it stays on long enough not to flicker. */
export function useMinLoadingDuration(isLoading: boolean, minimum = 300): boolean {
  const [isShown, setIsShown] = useState(isLoading);
  const startedAt = useRef<number | null>(null);

  useEffect(() => {
    if (isLoading) {
      startedAt.current = performance.now();
      return setIsShown(true);
    }
    const elapsed = startedAt.current === null ? minimum : performance.now() - startedAt.current;
    const remaining = minimum - elapsed;
    if (remaining <= 0) return setIsShown(false);
    const timer = setTimeout(() => setIsShown(false), remaining);
    return () => clearTimeout(timer);
  }, [isLoading, minimum]);

  return isShown;
}
