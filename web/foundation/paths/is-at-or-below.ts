/** Whether an address without its host lies at the base path or below it, by whole segments. */
export function isAtOrBelow(address: string, base: string): boolean {
  const path = address.replace(/[?#].*$/, "");
  return path === base || path.startsWith(`${base}/`);
}
