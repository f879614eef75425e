import { memoize } from "es-toolkit";

/** Words that say nothing about the topic, among them those of courtesy. */
const COMMON_WORDS = new Set(
  `about actually after again ago ahead all also and any anybody anyone anything are ask asking because been before
  being bit bought but can could day dear did does doing don done else evening ever everybody everyone explain find
  fine for from get give good got great had happy has have having hello help hey hope how into issue its just kind
  kindly know last lately let like little lovely many may maybe might mine more morning much must need nice not now
  off once one only other our perhaps place please pls plz policy possible possibly problem question quick quickly
  quite really regarding right say see seem sell selling shall she should show some somebody someone something sorry
  still sure tell than thank thanks that the their them then there these they thing think this those thx today too try
  trying twice use using usually very want wanted wants was way week weeks well were what when where which who why
  will wish with wonder wondered wondering work works would yes yesterday yet you your`.split(/\s+/),
);

/** Other ways to say what a text calls by its usual name. */
const SYNONYMS: [RegExp, string][] = [
  [/\b(?:send|sending|give|giving|bring|bringing)( \S+){0,3}? back\b/g, "return $1"],
  [/\b(?:package|packet|shipment)s?\b/g, "parcel"],
  [/\b(?:arriv\w+|ship(?:s|ped|ping)?\b)/g, "delivery"],
];

const normalize = (word: string) =>
  word
    .replace(/iz(?=[aei])/, "is")
    .replace(/ies$/, "y")
    .replace(/ves$/, "f")
    .replace(/(?<=..[^su])s$/, "");

const getWords = memoize((text: string): string[] => {
  const plain = SYNONYMS.reduce((result, [pattern, name]) => result.replace(pattern, name), text.toLowerCase());
  return (plain.match(/\p{L}{3,}/gu) ?? []).filter((word) => !COMMON_WORDS.has(word)).map(normalize);
});

/** Whether the words differ by one letter that is wrong, missing, doubled or swapped with the next. */
function isTypo(a: string, b: string): boolean {
  if (Math.min(a.length, b.length) < 5 || Math.abs(a.length - b.length) > 1) return false;
  let start = 0;
  while (a[start] === b[start]) start++;
  const [restA, restB] = [a.slice(start), b.slice(start)];
  return (
    restA.slice(1) === restB.slice(1) ||
    restA.slice(1) === restB ||
    restA === restB.slice(1) ||
    (restA[0] === restB[1] && restA[1] === restB[0] && restA.slice(2) === restB.slice(2))
  );
}

/** "Deliver" and "delivery", but not "off" and "office". */
const isSameWord = (a: string, b: string) =>
  a === b || (Math.min(a.length, b.length) > 3 && (a.startsWith(b) || b.startsWith(a) || isTypo(a, b)));

const listSharedWords = (text: string, question: string): string[] => {
  const known = getWords(text);
  return getWords(question).filter((word) => known.some((other) => isSameWord(word, other)));
};

/** Whether the text names something. "Where is it?" and "Oh yes please, that would be lovely" don't. */
export const hasTopic = (text: string): boolean => getWords(text).length > 0;

/** Counts the question's words that the text has too, also in another form or with a typo. */
export const countSharedWords = (text: string, question: string): number => listSharedWords(text, question).length;

/** Returns how much of the question the text covers, from 0 to 1. */
export const getCoverage = (text: string, question: string): number =>
  countSharedWords(text, question) / Math.max(1, getWords(question).length);

/**
 * Returns the function that does the same, with more weight for words that few of the texts have, or none. A text
 * without the rarest word that others have is about something else.
 */
export function weighWords(texts: readonly string[], question: string): (text: string) => number {
  const shared = new Map(texts.map((text) => [text, listSharedWords(text, question)]));
  const words = getWords(question);
  const counts = new Map(words.map((word) => [word, [...shared.values()].filter((all) => all.includes(word)).length]));
  const rarest = Math.min(...[...counts.values()].filter(Boolean));
  const sum = (some: string[]) =>
    some.reduce((total, word) => total + Math.log(1 + texts.length / (counts.get(word) || 0.5)), 0);
  return (text) => {
    const found = shared.get(text) ?? [];
    return found.some((word) => counts.get(word) === rarest) ? sum(found) / sum(words) : 0;
  };
}
