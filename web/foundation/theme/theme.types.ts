export const THEMES = ["light", "dark", "system"] as const;
export type Theme = (typeof THEMES)[number];
export type EffectiveTheme = Exclude<Theme, "system">;

export const ThemeClassName = {
  light: "qtro-light-theme",
  dark: "qtro-dark-theme",
  /** Stands on the body for the instant of a switch and stops every transition. */
  switching: "qtro-theme-switching",
} as const;
