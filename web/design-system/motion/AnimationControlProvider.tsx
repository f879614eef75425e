/*
 * Shares an on/off flag for animations, and its setter, with the components below a provider.
 */
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from "react";
import { noop } from "@/foundation/async/noop";

interface AnimationControl {
  isAnimationEnabled: boolean;
  setIsAnimationEnabled: (isEnabled: boolean) => void;
}

/**
 * Without a provider, animations count as enabled and the setter does nothing.
 */
const AnimationControlContext = createContext<AnimationControl>({
  isAnimationEnabled: true,
  setIsAnimationEnabled: noop,
});

export function useAnimationControl(): AnimationControl {
  return useContext(AnimationControlContext);
}

interface AnimationControlProviderProps {
  isEnabled?: boolean;
  children: ReactNode;
}

/** Lets a part of the screen turn off its own animations. @public */
export function AnimationControlProvider({ isEnabled = true, children }: AnimationControlProviderProps) {
  const [isAnimationEnabled, setIsAnimationEnabled] = useState(isEnabled);
  // `useState` reads the prop on mount alone, so later changes arrive here and replace whatever a
  // consumer has set.
  useEffect(() => setIsAnimationEnabled(isEnabled), [isEnabled]);
  // Keeps the same object until the flag changes, which spares consumers needless renders.
  const control = useMemo(() => ({ isAnimationEnabled, setIsAnimationEnabled }), [isAnimationEnabled]);
  return <AnimationControlContext value={control}>{children}</AnimationControlContext>;
}
