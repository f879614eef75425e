/*
 * Draws a faint ring with an arc on top that spins, shows a given share or fills by itself. The
 * form of `progress` decides this in two places: the styled arc picks its animation by it, and the
 * component derives the share that the dash offset leaves visible. Sizes are in pixels but the
 * drawing has a fixed grid, so stroke widths are converted.
 */
import { keyframes, type Theme, useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { clamp } from "es-toolkit";
import { useLocalize } from "../store/store-context";
import { isLight, shiftColor } from "../theme/colors";

const SIZES = {
  small: { side: 16, stroke: 2 },
  medium: { side: 24, stroke: 2.5 },
  large: { side: 40, stroke: 3 },
  xlarge: { side: 64, stroke: 4 },
};
/**
 * The side of the drawing in its own units. The `viewBox` in the markup repeats the number and has
 * to match.
 */
const GRID = 64;

interface WidgetLoaderProps {
  size?: keyof typeof SIZES;
  useCurrentColor?: boolean;
  /** The background that the loader must stand out from; the surface by default. */
  adjustToColor?: string;
  ariaLabel?: string;
  /** From 0 to 1, or an arc that fills by itself (in milliseconds). Without it the loader spins. */
  progress?: number | { type: "auto"; duration: number; delay?: number };
}

/**
 * The arc rests at -90 degrees, so 270 completes one full turn.
 */
const spin = keyframes({ to: { rotate: "270deg" } });
/**
 * Without a `to`, it ends at the arc's own offset, which is 0 when `progress` is an object.
 */
const fill = keyframes({ from: { strokeDashoffset: 1 } });

const Arc = styled.circle<{ arc: WidgetLoaderProps["progress"] }>(({ arc }) => ({
  transformOrigin: "center",
  rotate: "-90deg",
  transition: "stroke-dashoffset 200ms linear",
  animation:
    arc === undefined
      ? `${spin} 900ms linear infinite`
      : typeof arc === "object"
        ? `${fill} ${arc.duration}ms linear ${arc.delay ?? 0}ms both`
        : undefined,
}));

function getArcColor({ colors }: Theme, isOnLight: boolean): string {
  // On a dark background `cta` plays no part. On a light one, a `cta` that is light itself would
  // hardly stand out, so it is shifted first.
  if (!isOnLight) return colors.grayscale[0];
  return isLight(colors.cta) ? shiftColor(colors.cta, 0.6, 0) : colors.cta;
}

export function WidgetLoader({
  size = "medium",
  useCurrentColor,
  adjustToColor,
  ariaLabel,
  progress,
}: WidgetLoaderProps) {
  const theme = useTheme();
  const localize = useLocalize();
  const { side, stroke } = SIZES[size];
  const isOnLight = isLight(adjustToColor ?? theme.colors.surface);
  // `vector-effect` would keep the stroke's width too, but it breaks dashes that are measured by `pathLength`.
  const strokeWidth = (stroke * GRID) / side;
  // Half of the stroke lies outside the radius, so the radius leaves room for it. For `small`, 2
  // pixels become 2 * 64 / 16 = 8 units, and the radius is (64 - 8) / 2 = 28.
  const circle = { cx: GRID / 2, cy: GRID / 2, r: (GRID - strokeWidth) / 2, strokeWidth, fill: "none" };
  // A share of the circle, as `pathLength` is 1: 0.25 gives an offset of 0.75, which leaves a
  // quarter visible. An object counts as full, and a missing value gives the 0.3 arc that spins.
  const filled = typeof progress === "number" ? clamp(progress, 0, 1) : progress ? 1 : 0.3;

  return (
    <svg role="img" aria-live="assertive" width={side} height={side} viewBox="0 0 64 64" style={{ flexShrink: 0 }}>
      <title>{ariaLabel ?? localize("loading")}</title>
      <circle {...circle} stroke={isOnLight ? "rgba(0, 0, 0, 0.1)" : "rgba(255, 255, 255, 0.1)"} />
      <Arc
        {...circle}
        arc={progress}
        stroke={useCurrentColor ? "currentColor" : getArcColor(theme, isOnLight)}
        strokeLinecap="round"
        pathLength={1}
        strokeDasharray={1}
        strokeDashoffset={1 - filled}
      />
    </svg>
  );
}
