import { createContext, useContext } from "react";

/** Whether the placeholders of a group move; undefined outside a group, where each decides for itself. */
export const SkeletonAnimationContext = createContext<boolean | undefined>(undefined);

export function useSkeletonAnimation(own = false): boolean {
  return useContext(SkeletonAnimationContext) ?? own;
}
