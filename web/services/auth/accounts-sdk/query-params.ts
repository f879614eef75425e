function append(query: URLSearchParams, name: string, value: unknown): void {
  if (value === undefined || value === null || value === "") return;
  if (typeof value === "object") {
    for (const [key, member] of Object.entries(value)) append(query, `${name}[${key}]`, member);
  } else {
    query.append(name, String(value));
  }
}

/** Parameters as the text of a query. Empty ones are left out; members of objects stand in brackets. */
export function formatParams(params: Record<string, unknown>): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) append(query, name, value);
  return query.toString();
}

/** The parameters of a query or of a fragment, with or without its sign. */
export function parseParams(text: string): Record<string, string> {
  return Object.fromEntries(new URLSearchParams(text.replace(/^[?#]/, "")));
}
