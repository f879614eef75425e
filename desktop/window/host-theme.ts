import { nativeTheme } from "electron";
import type { HostTheme } from "../contract";

let pageTheme: HostTheme | null = null;

/**
 * The page's appearance, for the host's own pages. It isn't forced on the system's side: a page that follows
 * the system would then only ever see its own choice.
 */
export function setHostTheme(theme: HostTheme): void {
  pageTheme = theme;
}

export function getHostTheme(): HostTheme {
  return pageTheme ?? (nativeTheme.shouldUseDarkColors ? "dark" : "light");
}
