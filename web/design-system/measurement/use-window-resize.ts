/*
 * Measures at the first render and on each resize. Without a window the answer is false.
 */
import { useEffect, useState } from "react";

/** Whether the window is at most this wide. */
export function useWindowResize(maximumWidth: number): boolean {
  const isWithin = () => typeof window !== "undefined" && window.innerWidth <= maximumWidth;
  const [isNarrow, setIsNarrow] = useState(isWithin);
  useEffect(() => {
    const update = () => setIsNarrow(window.innerWidth <= maximumWidth);
    // The initial state ignores a maximum that changes later, so it is compared again.
    update();
    addEventListener("resize", update);
    return () => removeEventListener("resize", update);
  }, [maximumWidth]);
  return isNarrow;
}
