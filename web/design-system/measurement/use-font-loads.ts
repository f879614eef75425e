import { useEffect, useReducer } from "react";

/** Moves whenever a type face has arrived: widths of texts measured before are no longer true. */
export function useFontLoads(): number {
  const [loads, count] = useReducer((before: number) => before + 1, 0);
  useEffect(() => {
    document.fonts.addEventListener("loadingdone", count);
    return () => document.fonts.removeEventListener("loadingdone", count);
  }, []);
  return loads;
}
