import { createContext, useContext } from "react";

/** Whether a group's placeholders animate; undefined outside a group, where each decides for itself. */
export const SkeletonAnimationContext = createContext<boolean | undefined>(undefined);

export function useSkeletonAnimation(own = false): boolean {
  return useContext(SkeletonAnimationContext) ?? own;
}
