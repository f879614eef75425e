/*
 * Draws a circle and then a check mark by animating the dash offset of their strokes.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { REDUCED_MOTION } from "../layout";

/**
 * `pathLength={1}` makes one dash cover a whole shape, so offset 1 hides it and the default 0
 * shows it. The `both` fill keeps the check hidden during its 250 ms delay.
 */
const draw = keyframes({ from: { strokeDashoffset: 1 } });

const Drawing = styled.svg<{ isAnimated: boolean }>(
  { flexShrink: 0, fill: "none", stroke: "currentColor", strokeWidth: 2, strokeLinecap: "round", strokeDasharray: 1 },
  ({ isAnimated }) =>
    isAnimated && {
      circle: { animation: `${draw} 300ms ease-out both` },
      path: { animation: `${draw} 200ms ease-out 250ms both` },
      [REDUCED_MOTION]: { "circle, path": { animation: "none" } },
    },
);

export function AnimatedCheckIcon({ size = 16, animate = true }: { size?: number; animate?: boolean }) {
  return (
    <Drawing width={size} height={size} viewBox="0 0 24 24" aria-hidden="true" isAnimated={animate}>
      <circle cx="12" cy="12" r="10" pathLength={1} />
      <path d="m7.5 12.5 3 3 6-6.5" pathLength={1} strokeLinejoin="round" />
    </Drawing>
  );
}
