/*
 * Draws the product mark and its name as one inline SVG whose measures derive from `maxWidth`,
 * with the theme's primary text colour for a part that gets no colour.
 */
import { useTheme } from "@emotion/react";

interface PallastrixLogoProps {
  maxWidth?: number;
  colors?: { signet?: string; letters?: string };
}

export function PallastrixLogo({ maxWidth = 75, colors }: PallastrixLogoProps) {
  const { primaryTextColor } = useTheme().colors;
  // For the default 75, `side` is 11, `gap` 5 and `height` 12, which leaves 59 for the lettering.
  const side = Math.round(maxWidth / 7);
  const gap = Math.round(maxWidth / 15);
  const height = side + Math.round(side / 12);
  return (
    <svg role="img" aria-label="Pallastrix" width={maxWidth} height={height} direction="ltr">
      <rect
        transform={`scale(${side / 12})`}
        x="1.25"
        y="1.25"
        width="9.5"
        height="9.5"
        rx="3"
        fill="none"
        stroke={colors?.signet ?? primaryTextColor}
        strokeWidth="2.5"
      />
      <text
        x={side + gap}
        y={side - 1}
        textLength={maxWidth - side - gap}
        lengthAdjust="spacingAndGlyphs"
        fontSize={height}
        fontWeight="700"
        fill={colors?.letters ?? primaryTextColor}
      >
        Pallastrix
      </text>
    </svg>
  );
}
