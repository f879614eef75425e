import { stripBasename } from "./strip-basename";

/** Validates an untrusted path: returns it without the base if it stays inside the application, otherwise null. */
export function safeAppPath(path: string | null | undefined): string | null {
  if (!path) return null;
  const inner = stripBasename(path);
  // URL parsing strips tabs and line breaks, so they must not hide a second slash.
  return /^\/(?![\t\r\n]*[/\\])/.test(inner) ? inner : null;
}
