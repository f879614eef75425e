/*
 * Draws the logo as an SVG, with a speech bubble beside the name, and derives every measure from
 * maxWidth.
 */
import { useTheme } from "@emotion/react";

interface MirroweLogoProps {
  maxWidth?: number;
  /**
   * Each colour falls back by itself: the bubble to a fixed blue, the letters to the theme's
   * primary text colour.
   */
  colors?: { signet?: string; letters?: string };
  className?: string;
}

export function MirroweLogo({ maxWidth = 58, colors = {}, className }: MirroweLogoProps) {
  const theme = useTheme();
  // At the default 58 the bubble is 12 wide, the name starts at 12 + 4 = 16 and the height is 13.
  // textLength then fits the name into the remaining 42, whatever the font.
  const signet = Math.round(maxWidth / 5);
  const wordmarkStart = signet + Math.round(maxWidth / 15);
  const height = Math.round(signet + signet / 12);
  return (
    <svg role="img" aria-label="Mirrowe" className={className} width={maxWidth} height={height}>
      <svg width={signet} height={signet} viewBox="0 0 160 160" aria-hidden>
        <path
          fill={colors.signet ?? "#0066FF"}
          d="M48 10h64a48 48 0 0 1 48 48v22a48 48 0 0 1-48 48H72l-40 30v-33A48 48 0 0 1 0 80V58a48 48 0 0 1 48-48Z"
        />
      </svg>
      <text
        x={wordmarkStart}
        y={signet * 0.85}
        textLength={maxWidth - wordmarkStart}
        lengthAdjust="spacingAndGlyphs"
        fontSize={signet * 0.92}
        fontWeight={700}
        fill={colors.letters ?? theme.colors.primaryTextColor}
      >
        Mirrowe
      </text>
    </svg>
  );
}
