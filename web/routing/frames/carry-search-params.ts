/** The path with the values that the page's own query has for the given keys. */
export function carrySearchParams(path: string, search: string, keys: readonly string[] = []): string {
  const { pathname, searchParams, hash } = new URL(path, "http://page");
  const ofPage = new URLSearchParams(search);
  if (!keys.some((key) => searchParams.has(key) || ofPage.has(key))) return path;
  for (const key of keys) {
    searchParams.delete(key);
    for (const value of ofPage.getAll(key)) searchParams.append(key, value);
  }
  const query = searchParams.toString();
  return pathname + (query && `?${query}`) + hash;
}
