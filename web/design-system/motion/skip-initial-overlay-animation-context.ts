import { createContext, useContext } from "react";

/** True where an initially open overlay should appear without animation. */
export const SkipInitialOverlayAnimationContext = createContext(false);

export function useSkipInitialOverlayAnimation(): boolean {
  return useContext(SkipInitialOverlayAnimationContext);
}
