import { nativeTheme } from "electron";
import type { HostTheme } from "../contract";

let pageTheme: HostTheme | null = null;

/**
 * Stores the page's theme for the host's own pages. It isn't set as the native theme, or a page that follows the system
 * would only ever see its own choice.
 */
export function setHostTheme(theme: HostTheme): void {
  pageTheme = theme;
}

export function getHostTheme(): HostTheme {
  return pageTheme ?? (nativeTheme.shouldUseDarkColors ? "dark" : "light");
}
