import { memoize, sumBy } from "es-toolkit";

/** Brings a word's plural and singular to the same form. */
const toStem = (word: string) => word.replace(/ies$/, "y").replace(/ves$/, "f").replace(/s$/, "");

/** Words that say nothing about the topic, among them those of courtesy. */
const COMMON_WORDS = new Set(
  `about actually after again all also and any anybody anyone anything are ask because been before being best business
  but bye can could day dear did does doing don for from get give good got great had has have having hello help here hey
  how into its just kind know last let like little many may maybe might more much must need nice not now off once one
  only other our perhaps place please policy possible problem question quick quickly really right say see sell selling
  shall she should some somebody someone something sorry still sure take tell than thank that the their them then there
  these they thing think this those time too try use using very want wanted was way week well were what when where
  which who why will wish with work would yes yet you your`
    .split(/\s+/)
    .map(toStem),
);

/** What customers and texts call by different names. An amount of money is a price, too. */
const SYNONYMS: [name: string, others: RegExp][] = [
  ["price", /\bhow (?:much|expensive) (?:is|are)\b|[$€£¥]|\b(?:costs?|dollars?|euros?|free)\b/g],
  ["parcel", /\b(?:package|shipment)s?\b/g],
  ["delivery", /\b(?:arriv\w+|ship(?:s|ped|ping)?\b)/g],
  ["return", /\bsend(?:ing)?\b.{0,30}\bback\b/g],
];

const getWords = memoize((text: string): string[] => {
  const plain = SYNONYMS.reduce((result, [name, others]) => result.replace(others, ` ${name} `), text.toLowerCase());
  return (plain.match(/\p{L}{3,40}/gu) ?? []).map(toStem).filter((word) => !COMMON_WORDS.has(word));
});

/** Returns the word, and what is left of it without any one letter. A word and its typo have one of these in common. */
const getVariants = memoize((word: string) => [
  word,
  ...Array.from(word, (_, index) => word.slice(0, index) + word.slice(index + 1)),
]);

/** "Deliver", "delivery" and "delivrey", but not "off" and "office". */
function isSameWord(a: string, b: string): boolean {
  const length = Math.min(a.length, b.length);
  if (a === b || length < 4) return a === b;
  if (a.startsWith(b) || b.startsWith(a)) return true;
  return length > 4 && getVariants(a).some((variant) => getVariants(b).includes(variant));
}

const listSharedWords = (text: string, question: string): string[] => {
  const known = getWords(text);
  return getWords(question).filter((word) => known.some((other) => isSameWord(word, other)));
};

/** Whether the text names something. "Where is it?" and "Yes, please" don't. */
export const hasTopic = (text: string): boolean => getWords(text).length > 0;

/** Counts the question's words that the text has too, also in another form or with a typo. */
export const countSharedWords = (text: string, question: string): number => listSharedWords(text, question).length;

/** Returns how much of the question the text covers, from 0 to 1. */
export const getCoverage = (text: string, question: string): number =>
  countSharedWords(text, question) / Math.max(1, getWords(question).length);

/** Returns the function that does the same, with more weight for words that few of the texts have, or none. */
export function weighWords(texts: readonly string[], question: string): (text: string) => number {
  const words = getWords(question);
  const shared = new Map(texts.map((text) => [text, listSharedWords(text, question)]));
  function weigh(word: string): number {
    const count = [...shared.values()].filter((found) => found.includes(word)).length;
    return Math.log(1 + texts.length / (count || 0.5));
  }
  const weights = new Map(words.map((word) => [word, weigh(word)]));
  const sum = (some: string[]) => sumBy(some, (word) => weights.get(word) ?? 0);
  return (text) => sum(shared.get(text) ?? []) / sum(words);
}
