import { splitGraphemes } from "@/foundation/format/split-graphemes";

/** Cuts a text to at most `limit` characters, the last of which is then an ellipsis. */
export function shorten(text: string, limit: number): string {
  const characters = splitGraphemes(text);
  return characters.length > limit ? `${characters.slice(0, limit - 1).join("")}…` : text;
}
