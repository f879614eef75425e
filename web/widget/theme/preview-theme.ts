/*
 * Expands a variant and one colour into full widget settings, which also serve as the defaults
 * beneath a stored theme.
 */
import { getReadableTextColor } from "./colors";
import { BASE_PALETTES, DEFAULT_CTA_COLOR } from "./palette";
import type { ThemeVariant, WidgetThemeSettings } from "./theme.types";

/** The settings of a widget for which only a variant and one colour were chosen. */
export function buildPreviewTheme(variant: ThemeVariant, ctaColor = DEFAULT_CTA_COLOR): WidgetThemeSettings {
  const { surface, primaryTextColor, secondaryTextColor, widgetBackground } = BASE_PALETTES[variant];
  // One text colour serves the launcher and the visitor's messages, as both are filled with
  // `ctaColor`. For #FFD000 white has too little contrast, so the result is #111111. An unreadable
  // colour throws here.
  const onCta = getReadableTextColor(ctaColor);
  return {
    name: "smooth",
    variant,
    ctaColor,
    agentMessageColorBackground: surface,
    agentMessageColorText: primaryTextColor,
    agentbarBackgroundColor: surface,
    agentbarText: primaryTextColor,
    backgroundColor: widgetBackground,
    minimizedColorBackground: ctaColor,
    minimizedColorIcon: onCta,
    minimizedColorText: onCta,
    visitorMessageColorText: onCta,
    visitorMessageColorBackground: ctaColor,
    titlebarBackgroundColor: surface,
    titlebarText: onCta,
    systemMessageColor: secondaryTextColor,
  };
}
