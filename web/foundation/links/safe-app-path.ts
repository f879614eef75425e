import { isAtOrBelow } from "../paths/is-at-or-below";
import { stripBasename } from "./strip-basename";

/** Everything around signing in and out. */
const SESSION_PATH = "/auth";

/** Compares as the router does, which ignores case, empty segments and percent-encoding. */
function isSessionPath(path: string): boolean {
  try {
    const { pathname } = new URL(path.replace(/\/+/g, "/"), "https://app.invalid");
    return isAtOrBelow(decodeURIComponent(pathname).toLowerCase(), SESSION_PATH);
  } catch {
    return false;
  }
}

/**
 * Validates an untrusted path: returns it without the base if it stays inside the application, otherwise null. No such
 * path may lead to the pages that end a session.
 */
export function safeAppPath(path: string | null | undefined): string | null {
  if (!path) return null;
  const inner = stripBasename(path);
  // URL parsing strips tabs and line breaks, so they must not hide a second slash.
  if (!/^\/(?![\t\r\n]*[/\\])/.test(inner)) return null;
  return isSessionPath(inner) ? null : inner;
}
