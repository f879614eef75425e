import { buildWidgetTheme } from "./build-widget-theme";
import { mergeDeep } from "./merge-deep";
import { BASE_PALETTES } from "./palette";
import { buildPreviewTheme } from "./preview-theme";
import type { ResolvedTheme, StoredTheme } from "./theme.types";
import { THEME_TOKENS } from "./tokens";

/** How each named theme differs from the default one. */
const PRESETS: Record<string, object> = {
  modern: { borderRadius: { lg: "8px", xl: "8px", xxl: "12px" } },
};

/** Phones zoom in on a focused field with smaller text. */
const PHONE_TYPOGRAPHY = { typography: { input: { fontSize: "16px" }, placeholder: { fontSize: "16px" } } };

/** Lays the stored theme over the defaults of its variant and the preset of its name. */
export function resolveTheme(stored: StoredTheme, { rtl = false, mobile = false } = {}): ResolvedTheme {
  const { name, variant } = stored;
  const palette = BASE_PALETTES[variant];
  const defaults = buildWidgetTheme({ ...buildPreviewTheme(variant), name, titlebarText: palette.primaryTextColor });
  const base = { ...THEME_TOKENS, ...defaults, isRtl: rtl, colors: { ...palette, ...defaults.colors } };
  return mergeDeep(base, PRESETS[name], stored, mobile ? PHONE_TYPOGRAPHY : undefined);
}
