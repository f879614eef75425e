/*
 * Turns a name into one of a fixed list of colours, with no state.
 */
import { DesignToken } from "../tokens/design-tokens";

/**
 * Order and length matter: changing either gives existing names other colours.
 */
const COLORS: DesignToken[] = [
  DesignToken.SurfaceAvatarMain1,
  DesignToken.SurfaceAvatarMain2,
  DesignToken.SurfaceAvatarMain3,
  DesignToken.SurfaceAvatarMain4,
  DesignToken.SurfaceAvatarMain5,
  DesignToken.SurfaceAvatarMain6,
  DesignToken.SurfaceAvatarMain7,
  DesignToken.SurfaceAvatarMain8,
  DesignToken.SurfaceAvatarMain9,
  DesignToken.SurfaceAvatarMain10,
  DesignToken.SurfaceAvatarMain11,
  DesignToken.SurfaceAvatarMain12,
  DesignToken.SurfaceAvatarMain13,
  DesignToken.SurfaceAvatarMain14,
];

/** The colour that a name has everywhere. */
export function getAvatarColor(text?: string): DesignToken | undefined {
  if (!text) return undefined;
  // "Anna" sums to 65 + 110 + 110 + 97 = 382, and 382 % 14 = 4 picks the fifth colour.
  let sum = 0;
  for (let at = 0; at < text.length; at++) sum += text.charCodeAt(at);
  return COLORS[sum % COLORS.length];
}
