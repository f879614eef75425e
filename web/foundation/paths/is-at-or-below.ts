/** Whether a path equals the base path or is nested under it, comparing whole segments. */
export function isAtOrBelow(url: string, base: string): boolean {
  const path = url.replace(/[?#].*$/, "");
  return path === base || path.startsWith(`${base}/`);
}
