import type { EffectiveTheme } from "./theme.types";
import { useEffectiveTheme } from "./use-effective-theme";

/** The asset made for the theme on screen. */
export function useThemedAsset<Asset>(
  assets: Record<EffectiveTheme, Asset>,
  { invert = false }: { invert?: boolean } = {},
): Asset {
  return assets[useEffectiveTheme(invert)];
}
