/*
 * Turns a widget's flat settings into the nested theme that styles read. The colours come first,
 * some copied and some derived by contrast or luminance, and the component overrides are then
 * filled mostly from that one set. Custom values are merged over the finished result, so nothing
 * is derived from them.
 */
import { ensureReadable, getReadableTextColor, isDark, shiftColor } from "./colors";
import { mergeDeep } from "./merge-deep";
import { BASE_PALETTES } from "./palette";
import type { BuiltColors, WidgetTheme, WidgetThemeSettings } from "./theme.types";

/**
 * A luminance, not a mix amount: shades below it are lightened and the others darkened. White has
 * luminance 1, so a white background gets darker.
 */
const SHIFT_LIMIT = 0.3;

function buildColors(settings: WidgetThemeSettings, surface: string, background: string): BuiltColors {
  const isAgentBarDark = isDark(settings.agentbarBackgroundColor);
  // Held in a variable because its text colour must be tested against the shifted shade. The hover
  // shade starts again from the plain background, so the two shifts don't add up.
  const adjustedChatBackground = shiftColor(background, 0.1, SHIFT_LIMIT);
  return {
    agentBarText: settings.agentbarText,
    agentBarBackground: settings.agentbarBackgroundColor,
    cta: settings.ctaColor,
    ctaText: getReadableTextColor(settings.ctaColor),
    minimizedIcon: settings.minimizedColorIcon,
    minimizedBackground: settings.minimizedColorBackground,
    minimizedText: settings.minimizedColorText,
    background,
    visitorMessageText: settings.visitorMessageColorText,
    visitorMessageBackground: settings.visitorMessageColorBackground,
    agentMessageText: settings.agentMessageColorText,
    agentMessageBackground: settings.agentMessageColorBackground,
    systemMessage: settings.systemMessageColor,
    titleBarText: settings.titlebarText,
    titleBarBackgroundColor: settings.titlebarBackgroundColor,
    quickRepliesColor: ensureReadable(settings.ctaColor, surface),
    lighterOppositeTitleBarColor: isDark(settings.titlebarBackgroundColor)
      ? "rgba(255, 255, 255, 0.1)"
      : "rgba(0, 0, 0, 0.065)",
    decorativeOppositeAgentBarColor: isAgentBarDark ? "rgba(255, 255, 255, 0.2)" : "rgba(0, 0, 0, 0.05)",
    lighterOppositeAgentBarColor: isAgentBarDark ? "rgba(255, 255, 255, 0.3)" : "rgba(0, 0, 0, 0.2)",
    codeBlockBackgroundColor: shiftColor(settings.agentMessageColorBackground, 0.07, SHIFT_LIMIT),
    adjustedChatBackground,
    adjustedChatBackgroundHover: shiftColor(background, 0.15, SHIFT_LIMIT),
    adjustedChatBackgroundTextColor: getReadableTextColor(adjustedChatBackground),
  };
}

/** Throws if a colour that it must test can't be read. */
export function buildWidgetTheme(settings: WidgetThemeSettings, usePaletteBackground = false): WidgetTheme {
  // The default covers only an undefined variant. It must be set before the palette lookup, which
  // needs a valid key.
  const { name, variant = "light" } = settings;
  const palette = BASE_PALETTES[variant];
  // This choice also reaches the adjusted chat shades and, outside the modern theme, the title
  // bar's text.
  const background = usePaletteBackground ? palette.chatBackground : settings.backgroundColor;
  const colors = buildColors(settings, palette.surface, background);
  const isModern = name === "modern";

  // The modern theme drops only the fill. The text colour stays, and `colors` still holds the
  // message backgrounds.
  const bubble = (fill: string, color: string) => ({ css: { background: isModern ? "transparent" : fill, color } });
  const systemText = { css: { color: colors.systemMessage } };
  const launcher = {
    css: { color: colors.minimizedText, backgroundColor: colors.minimizedBackground },
    Icon: { color: colors.minimizedIcon },
  };

  // `systemText` and `launcher` each sit in several places as one object. The merge at the end
  // builds new objects instead of changing these, so a custom value for `MinimizedBar` leaves
  // `MinimizedBubble` as it was.
  const theme: WidgetTheme = {
    name,
    variant,
    iconTheme: name,
    showMessageAvatar: !isModern,
    colors,
    AgentBar: {
      css: { background: colors.agentBarBackground, color: colors.agentBarText },
      IconButton: { css: { background: { default: "transparent", active: colors.lighterOppositeAgentBarColor } } },
    },
    Form: {
      IconButton: {
        css: {
          background: { default: "rgba(0, 0, 0, 0.05)", active: colors.cta },
          color: { default: palette.formIconColor, active: colors.ctaText },
        },
      },
    },
    ChatSummary: { Icon: { color: colors.minimizedIcon } },
    Maximized: { css: { background } },
    Message: {
      ...systemText,
      Bubble: bubble(colors.agentMessageBackground, colors.agentMessageText),
      own: { Bubble: bubble(colors.visitorMessageBackground, colors.visitorMessageText) },
      system: { Bubble: systemText },
    },
    TypingIndicator: systemText,
    Minimized: { MinimizedBubble: launcher, MinimizedBar: launcher },
    TitleBar: {
      css: isModern
        ? { background: colors.titleBarBackgroundColor, color: colors.titleBarText }
        : { background: "transparent", color: getReadableTextColor(background) },
      HourGlassLabel: { css: { backgroundColor: colors.decorativeOppositeAgentBarColor } },
    },
    DividerLabel: {
      css: {
        color: colors.systemMessage,
        borderColor: isDark(colors.agentBarBackground) ? "rgba(255, 255, 255, 0.3)" : "rgba(0, 0, 0, 0.1)",
      },
    },
    TextComposer: {
      IconButton: { css: { background: { active: colors.cta } }, active: { Icon: { color: colors.ctaText } } },
    },
  };
  // Component styles already hold copies of the colour strings. A custom `colors.cta` therefore
  // leaves the active `TextComposer` background at `settings.ctaColor`, unless that is overridden
  // too.
  return mergeDeep(theme, settings.customJson);
}
