export const BASENAME = "/app";

/** Removes the application's base from a path. */
export function stripBasename(path: string): string {
  if (path === BASENAME || path === `${BASENAME}/`) return "/";
  return path.startsWith(`${BASENAME}/`) ? path.slice(BASENAME.length) : path;
}
