/** They belong to the open chat or to one visit, so they don't follow to the next chat. */
const PASSING_PARAMS = ["sidebar", "focus", "shared"];

/** The part of a query string that describes the list, with its question mark; empty if there is none. */
export function getListSearch(search: string): string {
  const params = new URLSearchParams(search);
  for (const name of PASSING_PARAMS) params.delete(name);
  return params.size > 0 ? `?${params}` : "";
}
