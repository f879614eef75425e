import { memoize } from "es-toolkit";

const COMMON_WORDS = new Set(
  "all and any are but can could did does for from get got has have hello her his how its just not one our should that the their them there they this too want wants was what when which who will with would you your".split(
    " ",
  ),
);

const getWords = memoize((text: string): string[] =>
  (text.toLowerCase().match(/\p{L}{3,}/gu) ?? []).filter((word) => !COMMON_WORDS.has(word)),
);

const isSameWord = (a: string, b: string) => a.startsWith(b) || b.startsWith(a);

/** Counts the question's words that the text has too, also in another form. */
export function countSharedWords(text: string, question: string): number {
  const known = getWords(text);
  return getWords(question).filter((word) => known.some((other) => isSameWord(word, other))).length;
}

/** Returns how much of the question the text covers, from 0 to 1. */
export const getCoverage = (text: string, question: string): number =>
  countSharedWords(text, question) / Math.max(1, getWords(question).length);
