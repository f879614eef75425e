import { escapeRegExp } from "es-toolkit";

/** A pattern that matches any word of the query, in a group of its own; undefined for a blank query. */
export function getWordPattern(query: string): RegExp | undefined {
  const words = query.split(/\s+/).filter(Boolean).map(escapeRegExp);
  return words.length > 0 ? new RegExp(`(${words.join("|")})`, "gi") : undefined;
}
