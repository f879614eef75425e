import styled from "@emotion/styled";
import { type ReactNode, useCallback, useState } from "react";
import { useTimeout } from "./behavior/effects";
import { REDUCED_MOTION } from "./layout";

/** Stays true for `exitDuration` after `isShown` has turned false, while an exit transition plays. */
export function usePresence(isShown: boolean, exitDuration: number): boolean {
  const [isMounted, setIsMounted] = useState(isShown);
  // Set during render, so React renders again before it commits and the content appears without a
  // delay. The `!isMounted` check ends the loop.
  if (isShown && !isMounted) setIsMounted(true);
  // Showing again before the time is up passes null, which cancels the pending unmount.
  useTimeout(
    useCallback(() => setIsMounted(false), []),
    !isShown && isMounted ? exitDuration : null,
  );
  return isMounted;
}

interface TransitionProps {
  in: boolean;
  children: ReactNode;
}

const FadeBox = styled.div<{ isShown: boolean; fadeDuration: number }>(({ isShown, fadeDuration }) => ({
  transition: `opacity ${fadeDuration}ms ease-out, scale ${fadeDuration}ms ease-out`,
  ...(!isShown && { opacity: 0, scale: "0.9" }),
  "@starting-style": { opacity: 0, scale: "0.9" },
  [REDUCED_MOTION]: { transitionDuration: "1ms" },
}));

/** Fades its children in and out, and unmounts them once they are hidden. */
export function Fade({
  in: isShown,
  duration = 200,
  ...props
}: TransitionProps & { duration?: number; className?: string }) {
  const isMounted = usePresence(isShown, duration);
  // Content that is fading out is still in the DOM, so `inert` keeps focus and clicks off it.
  return isMounted && <FadeBox isShown={isShown} fadeDuration={duration} inert={!isShown} {...props} />;
}

const Line = styled.div<{ isShown: boolean }>(({ isShown }) => ({
  overflow: "hidden",
  opacity: isShown ? 1 : 0,
  height: isShown ? "1.2em" : 0,
  lineHeight: 1.2,
  transition: isShown
    ? "height 200ms ease-in-out, opacity 100ms ease-in-out 100ms"
    : "height 100ms ease-in-out 100ms, opacity 200ms ease-in-out",
  "@starting-style": { opacity: 0, height: 0 },
  [REDUCED_MOTION]: { transition: "none" },
}));

/** Opens and closes one line of text. */
export function HeightFade({ in: isShown, children }: TransitionProps) {
  // 200 ms covers the whole exit: the height waits 100 ms and then takes 100 ms, the opacity takes
  // 200 ms.
  return usePresence(isShown, 200) && <Line isShown={isShown}>{children}</Line>;
}
