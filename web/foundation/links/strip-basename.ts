export const BASENAME = "/app";

/** A path of the page as the routes know it. */
export function stripBasename(path: string): string {
  if (path === BASENAME || path === `${BASENAME}/`) return "/";
  return path.startsWith(`${BASENAME}/`) ? path.slice(BASENAME.length) : path;
}
