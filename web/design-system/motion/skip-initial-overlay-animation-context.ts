import { createContext, useContext } from "react";

/** True where an overlay that is there from the start shall not slide in. */
export const SkipInitialOverlayAnimationContext = createContext(false);

export function useSkipInitialOverlayAnimation(): boolean {
  return useContext(SkipInitialOverlayAnimationContext);
}
