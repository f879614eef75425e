/*
 * Turns a theme choice into light or dark, with an optional swap; "system" is looked up through
 * matchMedia, and counts as light where that function does not exist.
 */
import type { EffectiveTheme, Theme } from "./theme.types";

export const DARK_SCHEME = "(prefers-color-scheme: dark)";

function getSystemTheme(): EffectiveTheme {
  return typeof matchMedia === "function" && matchMedia(DARK_SCHEME).matches ? "dark" : "light";
}

export function invertTheme<T extends Theme>(theme: T): Theme {
  // "system" has no opposite until it is resolved.
  if (theme === "system") return theme;
  return theme === "light" ? "dark" : "light";
}

export function resolveTheme(theme: Theme, invert = false): EffectiveTheme {
  const effective = theme === "system" ? getSystemTheme() : theme;
  if (!invert) return effective;
  return effective === "light" ? "dark" : "light";
}
