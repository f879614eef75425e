import type { WidgetBasePalette } from "./palette";
import type { THEME_TOKENS } from "./tokens";

export type ThemeVariant = "light" | "dark";

/** The colours that follow from a widget's settings. */
export interface BuiltColors {
  agentBarText: string;
  agentBarBackground: string;
  cta: string;
  ctaText: string;
  minimizedIcon: string;
  minimizedBackground: string;
  minimizedText: string;
  background: string;
  visitorMessageText: string;
  visitorMessageBackground: string;
  agentMessageText: string;
  agentMessageBackground: string;
  systemMessage: string;
  titleBarText: string;
  titleBarBackgroundColor: string;
  /** The call-to-action colour, adjusted until it reads as text or an outline on the surface. */
  quickRepliesColor: string;
  lighterOppositeTitleBarColor: string;
  decorativeOppositeAgentBarColor: string;
  lighterOppositeAgentBarColor: string;
  codeBlockBackgroundColor: string;
  adjustedChatBackground: string;
  adjustedChatBackgroundHover: string;
  adjustedChatBackgroundTextColor: string;
}

export type OverrideStyles = Record<string, string | { default?: string; active?: string }>;

/** A component's own styles under `css`, and the overrides of its parts and states under their names. */
export interface ComponentOverride {
  css?: OverrideStyles;
  [part: string]: ComponentOverride | OverrideStyles | undefined;
}

type ThemedComponent =
  | "AgentBar"
  | "Form"
  | "ChatSummary"
  | "Maximized"
  | "Message"
  | "TypingIndicator"
  | "Minimized"
  | "TitleBar"
  | "DividerLabel"
  | "TextComposer";

export interface WidgetTheme extends Record<ThemedComponent, ComponentOverride> {
  name: string;
  variant: ThemeVariant;
  iconTheme: string;
  showMessageAvatar: boolean;
  colors: BuiltColors;
}

type PartialTheme = Partial<Omit<WidgetTheme, "colors">> & { colors?: Partial<BuiltColors> };

/** What the store's configuration holds. The provider lays it over the base theme. */
export type StoredTheme = PartialTheme & Pick<WidgetTheme, "name" | "variant">;

export interface WidgetThemeSettings {
  name: string;
  variant?: ThemeVariant;
  ctaColor: string;
  agentbarBackgroundColor: string;
  agentbarText: string;
  agentMessageColorBackground: string;
  agentMessageColorText: string;
  visitorMessageColorBackground: string;
  visitorMessageColorText: string;
  titlebarBackgroundColor: string;
  titlebarText: string;
  backgroundColor: string;
  minimizedColorBackground: string;
  minimizedColorIcon: string;
  minimizedColorText: string;
  systemMessageColor: string;
  /** Merged last, so that every value in it wins. */
  customJson?: PartialTheme;
}

/** The theme that styles receive. */
export interface ResolvedTheme extends WidgetTheme, Readonly<typeof THEME_TOKENS> {
  isRtl: boolean;
  colors: BuiltColors & WidgetBasePalette;
}

declare module "@emotion/react" {
  interface Theme extends ResolvedTheme {}
}
