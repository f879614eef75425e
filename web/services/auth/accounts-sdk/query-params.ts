function append(query: URLSearchParams, name: string, value: unknown): void {
  if (value === undefined || value === null || value === "") return;
  if (typeof value === "object") {
    for (const [key, member] of Object.entries(value)) append(query, `${name}[${key}]`, member);
  } else {
    query.append(name, String(value));
  }
}

/** Serializes parameters as a query string. Empty ones are omitted; object members use bracket notation. */
export function formatParams(params: Record<string, unknown>): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) append(query, name, value);
  return query.toString();
}

/** Parses a query or fragment, with or without its leading "?" or "#". */
export function parseParams(text: string): Record<string, string> {
  return Object.fromEntries(new URLSearchParams(text.replace(/^[?#]/, "")));
}
