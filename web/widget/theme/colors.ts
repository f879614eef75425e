import { type Colord, colord, extend } from "colord";
import a11y from "colord/plugins/a11y";
import mix from "colord/plugins/mix";
import names from "colord/plugins/names";
import { BASE_PALETTES } from "./palette";

extend([a11y, mix, names]);

const MIN_TEXT_CONTRAST = 4.5;

function parseColor(color: string): Colord {
  const parsed = colord(color);
  if (!parsed.isValid()) throw new Error(`"${color}" is not a colour.`);
  return parsed;
}

/** The library rounds luminance to two digits, which is too coarse near a threshold. */
function getLuminance(color: string): number {
  const linear = (channel: number) => (channel <= 10 ? channel / 3294.6 : ((channel / 255 + 0.055) / 1.055) ** 2.4);
  const { r, g, b } = parseColor(color).toRgb();
  return 0.2126 * linear(r) + 0.7152 * linear(g) + 0.0722 * linear(b);
}

/** The contrast ratio of WCAG 2. */
export function getContrast(first: string, second: string): number {
  const [a, b] = [getLuminance(first), getLuminance(second)];
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

/** Dark means that light text reads better on it than dark text. */
export function isDark(color: string): boolean {
  const { light, dark } = BASE_PALETTES;
  return getContrast(color, dark.primaryTextColor) > getContrast(color, light.primaryTextColor);
}

export const isLight = (color: string) => !isDark(color);

/** One of the palettes' two text colours, or black on the mid-tones where neither has enough contrast. */
export function getReadableTextColor(background: string): string {
  const candidates = [BASE_PALETTES.dark.primaryTextColor, BASE_PALETTES.light.primaryTextColor];
  return candidates.find((text) => getContrast(background, text) > MIN_TEXT_CONTRAST) ?? "#000000";
}

/** Lightens a colour whose luminance is below `limit` and darkens any other, by `amount` from 0 to 1. */
export function shiftColor(color: string, amount: number, limit: number): string {
  return parseColor(color)
    .mix(getLuminance(color) < limit ? "#FFFFFF" : "#000000", amount)
    .toHex();
}

/** The shade nearest to `color` that can be read as text on `background`. */
export function ensureReadable(color: string, background: string): string {
  const target = getReadableTextColor(background);
  for (let step = 0; step < 20; step++) {
    const shade =
      step === 0
        ? color
        : parseColor(color)
            .mix(target, step / 20)
            .toHex();
    if (getContrast(shade, background) >= MIN_TEXT_CONTRAST) return shade;
  }
  return target;
}

export const withAlpha = (color: string, alpha: number) => parseColor(color).alpha(alpha).toRgbString();
