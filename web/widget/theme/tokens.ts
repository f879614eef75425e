/**
 * Holds the fixed sizes, fonts, shadows and easings that `resolveTheme` spreads first, so that
 * presets, stored themes and phone settings can replace single values. The modern preset, for
 * example, changes `lg`, `xl` and `xxl` of `borderRadius` and leaves `sm`, `md` and `round`. On
 * phones the input's font size becomes 16px while its line height stays 20px. `ResolvedTheme`
 * takes its shape from this object, so a renamed key also changes the type that styles see.
 */
const FONT_FAMILY = 'system-ui, -apple-system, "Segoe UI", Roboto, "Helvetica Neue", Arial, sans-serif';

/** What all themes share. Sizes are in pixels: the root font size belongs to whichever page shows the widget. */
export const THEME_TOKENS = {
  fontFamily: FONT_FAMILY,
  spaces: {
    space1: "2px",
    space2: "4px",
    space3: "8px",
    space4: "12px",
    space5: "16px",
    space6: "20px",
    space7: "24px",
    space8: "32px",
  },
  borderRadius: { sm: "6px", md: "8px", lg: "12px", xl: "16px", xxl: "24px", round: "999px" },
  boxShadow: {
    sm: "0 1px 2px rgba(0, 0, 0, 0.08)",
    md: "0 1px 2px rgba(0, 0, 0, 0.06), 0 2px 8px rgba(0, 0, 0, 0.06)",
    lg: "0 1px 3px rgba(0, 0, 0, 0.06), 0 4px 16px rgba(0, 0, 0, 0.08)",
    xl: "0 2px 6px rgba(0, 0, 0, 0.1), 0 8px 24px rgba(0, 0, 0, 0.16)",
  },
  typography: {
    heading: { fontSize: "18px", lineHeight: "24px", fontWeight: 600 },
    basic: { fontSize: "14px", lineHeight: "20px" },
    basicContrast: { fontSize: "14px", lineHeight: "20px", fontWeight: 600 },
    caption: { fontSize: "12px", lineHeight: "16px" },
    input: { fontSize: "14px", lineHeight: "20px" },
    placeholder: { fontSize: "14px" },
  },
  easings: {
    linear: "linear",
    quick: "cubic-bezier(0.2, 0, 0, 1)",
    swift: "cubic-bezier(0.14, 0, 0, 1)",
    smooth: "cubic-bezier(0.4, 0, 0.2, 1)",
    strongEaseOut: "cubic-bezier(0.16, 1, 0.3, 1)",
    spring3: "cubic-bezier(0.34, 1.56, 0.64, 1)",
  },
};
