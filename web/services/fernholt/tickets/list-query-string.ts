/**
 * Flattens nested parameters into key and value pairs by recursion, then encodes them as a query
 * string.
 */
function toPairs(key: string, value: unknown): [string, string][] {
  // Null, undefined and empty arrays add no parameter at all.
  if (value === null || value === undefined) return [];
  if (Array.isArray(value)) return value.flatMap((element) => toPairs(`${key}[]`, element));
  if (typeof value !== "object") return [[key, String(value)]];
  // The root key is empty, so top-level members get no leading dot.
  return Object.entries(value).flatMap(([member, inner]) => toPairs(key ? `${key}.${member}` : member, inner));
}

/** The help desk's form of list parameters: `status[]=open&assignment.team.ID[]=a&page=2`. */
export const toListQueryString = (params: object): string => new URLSearchParams(toPairs("", params)).toString();
