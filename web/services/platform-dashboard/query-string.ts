type Value = string | number | boolean | undefined | null;

/** A list becomes one parameter for each of its elements. Whatever is unset, false, 0 or blank is left out. */
export function buildQueryString(params: Record<string, Value | readonly Value[]>): string {
  const search = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) {
    const values = Array.isArray(value) ? value : [value];
    for (const one of values) if (one && String(one).trim()) search.append(name, String(one));
  }
  const text = search.toString();
  return text && `?${text}`;
}
