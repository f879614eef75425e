import type { RefinementAction } from "@/services/copilot/text-refinements.types";

const MISSPELLINGS: Record<string, string> = {
  i: "I",
  im: "I'm",
  ive: "I've",
  u: "you",
  ur: "your",
  teh: "the",
  dont: "don't",
  cant: "can't",
  wont: "won't",
  didnt: "didn't",
  doesnt: "doesn't",
  isnt: "isn't",
  thats: "that's",
  pls: "please",
  plz: "please",
  thx: "thanks",
  recieve: "receive",
  recieved: "received",
  adress: "address",
  tomorow: "tomorrow",
  definately: "definitely",
  alot: "a lot",
};
const FORMAL: [RegExp, string][] = [
  [/^(?:hi|hey)\b/i, "Hello"],
  [/\b(t)hanks\b/gi, "$1hank you"],
  [/\bcan't\b/gi, "cannot"],
  [/\bwon't\b/gi, "will not"],
  [/n't\b/g, " not"],
  [/'m\b/g, " am"],
  [/'ll\b/g, " will"],
  [/'re\b/g, " are"],
  [/'ve\b/g, " have"],
  [/\b(it|that)'s\b/gi, "$1 is"],
  [/!+/g, "."],
];
const FILLERS =
  /\b(?:just|really|actually|basically|very|simply|honestly|I think|(?:I )?wanted to let you know that),? /gi;

/** URLs and e-mail addresses stay as they are. */
const correctWords = (text: string) =>
  text.replace(/\S*[@/]\S*|[\p{L}']+/gu, (word) =>
    Object.hasOwn(MISSPELLINGS, word.toLowerCase()) ? (MISSPELLINGS[word.toLowerCase()] ?? word) : word,
  );

const punctuate = (text: string) =>
  text
    .trim()
    .replace(/ {2,}/g, " ")
    .replace(/ ([,.!?])/g, "$1")
    .replace(/(?<=^|[.!?]\s+|\n)(?!https?:|www\.)\p{Ll}/gu, (letter) => letter.toUpperCase())
    .replace(/(?<=(?:^|\s)[\p{L}\d'#]+)$/u, ".");

const improve = (text: string) => punctuate(correctWords(text));

const RULES: Record<RefinementAction, (text: string) => string> = {
  correctGrammar: improve,
  enhance: improve,
  shorten: (text) => improve(text.replace(FILLERS, "")),
  expand: (text) => `${improve(text)} If anything is unclear, let me know and I'll walk you through it step by step.`,
  friendly: (text) => `${improve(text)} Happy to help any time! 😊`,
  formal: (text) => FORMAL.reduce((result, [word, formal]) => result.replace(word, formal), improve(text)),
  empathetic: (text) => `I understand, and I'm sorry for the trouble. ${improve(text)}`,
};

/** Rewrites a text by word lists, in a language model's place. */
export const refineText = (action: RefinementAction, text: string): string => RULES[action](text);
