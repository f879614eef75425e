import { escapeRegExp } from "es-toolkit";
import type { ReactNode } from "react";

/** The tags that the service puts around search matches. */
export const HIGHLIGHT_OPEN_TAG = "<highlight>";
export const HIGHLIGHT_CLOSE_TAG = "</highlight>";

const TAGGED = new RegExp(`${HIGHLIGHT_OPEN_TAG}(.*?)(?:${HIGHLIGHT_CLOSE_TAG}|$)`, "s");
const ANY_TAG = new RegExp(`${HIGHLIGHT_OPEN_TAG}|${HIGHLIGHT_CLOSE_TAG}`, "g");

/** Every second piece is a match. */
function markMatches(pieces: string[], testId: string): ReactNode[] {
  return pieces.flatMap((piece, at): ReactNode[] => {
    if (!piece) return [];
    if (at % 2 === 0) return [piece];
    return [
      // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text have no other identity.
      <mark key={at} data-testid={testId}>
        {piece}
      </mark>,
    ];
  });
}

/** Marks the matches that the service has tagged, or else the whole words of the query. */
export function parseHighlightedText(text: string, searchQuery = ""): ReactNode[] {
  if (text.includes(HIGHLIGHT_OPEN_TAG) && text.includes(HIGHLIGHT_CLOSE_TAG)) {
    const pieces = text.split(TAGGED).map((piece) => piece.replace(ANY_TAG, ""));
    return markMatches(pieces, "highlighted-text-part-archive-list");
  }
  const words = searchQuery.split(/\s+/).filter(Boolean).map(escapeRegExp);
  if (words.length === 0) return [text];
  const pattern = new RegExp(String.raw`(?<!\p{L})(${words.join("|")})(?!\p{L})`, "iu");
  return markMatches(text.split(pattern), "highlighted-text-part-archive-feed");
}
