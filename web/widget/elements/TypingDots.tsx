/*
 * Draws three dots that either bounce in a row or circle round the centre. The keyframes of each
 * dot are built once, when the module loads. While the wanted mode differs from the drawn one, the
 * dots play a single switch animation between the two layouts. A timer then makes the wanted mode
 * the drawn one, which starts its loop.
 */
import { keyframes, useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { type SVGAttributes, useCallback, useState } from "react";
import { useTimeout } from "./behavior/effects";
import { REDUCED_MOTION } from "./layout";

type DotsMode = "typing" | "rotating";

const SWITCH_MS = 300;
const DOTS = [0, 1, 2];

// Every dot is drawn at the centre, and moved from there.
const inRow = (index: number, lift = 0, scale = 1) => `translate(${(index - 1) * 20}px, ${-lift}px) scale(${scale})`;
function onCircle(index: number, turned = 0): string {
  // The dots sit 120 degrees apart. Dot 0 at 150 degrees lands at (-11.3, 6.5), dot 1 at the top
  // and dot 2 at (11.3, 6.5), so they keep their left-to-right order when the row becomes a
  // circle.
  const angle = ((index * 120 + 150 + turned) * Math.PI) / 180;
  return `translate(${(13 * Math.cos(angle)).toFixed(1)}px, ${(13 * Math.sin(angle)).toFixed(1)}px) scale(0.9)`;
}

function createKeyframes(index: number) {
  // Peaks at 20%, 35% and 50% make the dots rise one after another. Dot 0 moves between 5% and
  // 35%, dot 2 between 35% and 65%.
  const peak = 20 + index * 15;
  // 21 stops, 18 degrees apart, approximate the circle with short straight moves. The last one, at
  // 360 degrees, equals the first, so the loop doesn't jump.
  const turn = Array.from({ length: 21 }, (_, step) => [`${step * 5}%`, { transform: onCircle(index, step * 18) }]);
  return {
    typing: keyframes({
      [`0%, ${peak - 15}%, ${peak + 15}%, 100%`]: { transform: inRow(index, 0, 0.85) },
      [`${peak}%`]: { transform: inRow(index, 8) },
    }),
    rotating: keyframes(Object.fromEntries(turn)),
    switchTo: {
      typing: keyframes({ from: { transform: onCircle(index) }, to: { transform: inRow(index, 0, 0.85) } }),
      rotating: keyframes({ from: { transform: inRow(index, 0, 0.85) }, to: { transform: onCircle(index) } }),
    },
  };
}

const KEYFRAMES = DOTS.map(createKeyframes);

interface DotProps {
  index: number;
  drawnMode: DotsMode;
  wantedMode: DotsMode;
  timing: string;
}

/**
 * The plain `transform` is what remains with reduced motion: a still row, in either mode.
 */
const Dot = styled.circle<DotProps>(({ index, drawnMode, wantedMode, timing }) => ({
  transformBox: "fill-box",
  transformOrigin: "center",
  transform: inRow(index, 0, 0.85),
  animation:
    drawnMode === wantedMode
      ? `${KEYFRAMES[index]?.[drawnMode]} ${timing} ${drawnMode === "typing" ? "both" : "none"}`
      : `${KEYFRAMES[index]?.switchTo[wantedMode]} ${SWITCH_MS}ms ease-out both`,
  [REDUCED_MOTION]: { animation: "none" },
}));

interface TypingDotsProps extends SVGAttributes<SVGSVGElement> {
  /** In seconds. */
  animationDuration?: number;
  animationIterationCount?: number;
  mode?: DotsMode;
}

export function TypingDots({
  animationDuration = 2,
  animationIterationCount,
  color,
  mode = "typing",
  ...props
}: TypingDotsProps) {
  const theme = useTheme();
  const [drawnMode, setDrawnMode] = useState(mode);
  // Returning to the drawn mode within the 300 ms cancels the timer, and that mode's loop starts
  // again.
  useTimeout(
    useCallback(() => setDrawnMode(mode), [mode]),
    mode === drawnMode ? null : SWITCH_MS,
  );
  const timing = `${animationDuration}s ${theme.easings.linear} ${animationIterationCount ?? "infinite"}`;
  return (
    <svg viewBox="0 0 60 40" fill={color ?? theme.colors.primaryTextColor} aria-hidden="true" {...props}>
      {DOTS.map((index) => (
        <Dot key={index} cx="30" cy="20" r="6" index={index} drawnMode={drawnMode} wantedMode={mode} timing={timing} />
      ))}
    </svg>
  );
}
