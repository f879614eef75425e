/*
 * Gives components the provider's theme as light or dark, using the provider's systemTheme for
 * "system".
 */
import { resolveTheme } from "./resolve-theme";
import { useTheme } from "./ThemeProvider";
import type { EffectiveTheme } from "./theme.types";

export function useEffectiveTheme(invert = false): EffectiveTheme {
  const { theme, systemTheme } = useTheme();
  return resolveTheme(theme === "system" ? systemTheme : theme, invert);
}
