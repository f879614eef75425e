export const THEMES = ["light", "dark", "system"] as const;
export type Theme = (typeof THEMES)[number];
export type EffectiveTheme = Exclude<Theme, "system">;

export const ThemeClassName = {
  light: "qtro-light-theme",
  dark: "qtro-dark-theme",
  /** Set on the body during a theme switch, to disable all transitions. */
  switching: "qtro-theme-switching",
} as const;
