import { singleton } from "../config/singleton";

// Creating the first segmenter takes about 10 ms, which most page loads never need to spend.
const segmenter = singleton(() => ("Segmenter" in Intl ? new Intl.Segmenter() : null));

/** Splits a text into what a reader sees as characters, keeping accents and joined emoji whole. */
export function splitGraphemes(text: string): string[] {
  // Latin letters with precomposed accents need no segmenter, which is too slow for long lists.
  const segments = /^[ -\u024f]*$/.test(text) ? undefined : segmenter()?.segment(text);
  return segments ? Array.from(segments, ({ segment }) => segment) : [...text];
}
