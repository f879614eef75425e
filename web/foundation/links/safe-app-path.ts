import { stripBasename } from "./strip-basename";

/** A path from outside that stays inside the application, without its base; null for any other. */
export function safeAppPath(path: string | null | undefined): string | null {
  if (!path) return null;
  const inner = stripBasename(path);
  // Addresses drop tabs and line breaks, so these must not hide a second slash.
  return /^\/(?![\t\r\n]*[/\\])/.test(inner) ? inner : null;
}
