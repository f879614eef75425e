/** Whether an address without its host lies at the base path or below it, by whole segments. */
export function isAtOrBelow(url: string, base: string): boolean {
  const path = url.replace(/[?#].*$/, "");
  return path === base || path.startsWith(`${base}/`);
}
