export const BASENAME = "/app";

/** Removes the application's base from a path. */
export function stripBasename(path: string): string {
  if (path === BASENAME || path === `${BASENAME}/`) return "/";
  return path.startsWith(`${BASENAME}/`) ? path.slice(BASENAME.length) : path;
}

/** For event handlers. Unlike `useLocation`, it doesn't render its caller again at every navigation. */
export const getCurrentPath = (): string => stripBasename(location.pathname);
