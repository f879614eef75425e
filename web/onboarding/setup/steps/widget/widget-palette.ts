import type { WidgetPreviewConfig } from "../../preview/preview-config";

type Theme = WidgetPreviewConfig["themeVariant"];

interface PaletteColor {
  name: string;
  value: string;
}

/** Both themes have the same colors, in shades that suit them. */
export const WIDGET_PALETTE: Record<Theme, readonly PaletteColor[]> = {
  light: [
    { name: "Blue", value: "#0066FF" },
    { name: "Green", value: "#268750" },
    { name: "Purple", value: "#7A3E9D" },
    { name: "Red", value: "#C9271B" },
    { name: "Black", value: "#1B1B20" },
  ],
  dark: [
    { name: "Blue", value: "#3385FF" },
    { name: "Green", value: "#4CB37B" },
    { name: "Purple", value: "#B07FD3" },
    { name: "Red", value: "#FF7C6B" },
    { name: "White", value: "#F0F0F0" },
  ],
};

export const DEFAULT_CUSTOM_COLOR = "#FF5100";

export const isSameColor = (first: string, second: string): boolean => first.toUpperCase() === second.toUpperCase();

export const isPaletteColor = (theme: Theme, color: string): boolean =>
  WIDGET_PALETTE[theme].some(({ value }) => isSameColor(value, color));

/** The color's counterpart in another theme; a custom color stays as it is. */
export function toThemeColor(color: string, from: Theme, to: Theme): string {
  const position = WIDGET_PALETTE[from].findIndex(({ value }) => isSameColor(value, color));
  return WIDGET_PALETTE[to][position]?.value ?? color;
}

const HEX_COLOR = /^#?([\dA-F]{3}|[\dA-F]{6})$/;

/** Returns the color as #RRGGBB, also for a text without the number sign; nothing for one that isn't a color. */
export function parseHexColor(text: string): string | undefined {
  const [, digits] = text.trim().toUpperCase().match(HEX_COLOR) ?? [];
  return digits && `#${digits.length === 3 ? digits.replace(/./g, "$&$&") : digits}`;
}
