import { useEffect, useReducer } from "react";

/** Increments whenever a font has loaded, which invalidates earlier text measurements. */
export function useFontLoads(): number {
  const [loads, count] = useReducer((before: number) => before + 1, 0);
  useEffect(() => {
    document.fonts.addEventListener("loadingdone", count);
    return () => document.fonts.removeEventListener("loadingdone", count);
  }, []);
  return loads;
}
