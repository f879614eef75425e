import { sortBy, uniq } from "es-toolkit";

/** At or below this percentage a response counts as replaced by other text. */
const LEAST_SIMILARITY = 10;

export interface MatchEntry {
  id: number;
  /** The percentage of the response that is still in the sent text. */
  similarity: number;
  /** The same as a count, by which the longest response wins. */
  cannedRemnants: number;
}

const toWords = (text: string) => text.toLowerCase().match(/[\p{L}\p{N}]+|\p{Extended_Pictographic}/gu) ?? [];

/** Compares pairs of neighbouring words, because any two texts share single words such as "the". */
export function matchCannedResponse(id: number, cannedText: string, sentText: string): MatchEntry {
  const words = toWords(cannedText);
  const phrases = words.length > 1 ? words.slice(1).map((word, at) => `${words[at]} ${word}`) : words;
  const sent = ` ${toWords(sentText).join(" ")} `;
  const cannedRemnants = phrases.filter((phrase) => sent.includes(` ${phrase} `)).length;
  return { id, cannedRemnants, similarity: (100 * cannedRemnants) / (phrases.length || 1) };
}

/** The auto-tags of the responses that are still recognisable; those of the best match come last. */
export function getTagsToApply(entries: readonly MatchEntry[], getTags: (id: number) => readonly string[]): string[] {
  const [best, ...others] = sortBy(entries, [(entry) => entry.cannedRemnants]).reverse();
  if (!best) return [];
  const matches = [...others, best].filter(({ similarity }) => Math.round(similarity) > LEAST_SIMILARITY);
  return uniq(matches.flatMap(({ id }) => getTags(id)));
}
