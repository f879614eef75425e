import type { RefinementAction } from "@/services/copilot/text-refinements.types";

type Words = Record<string, string>;

const MISSPELLINGS: Words = {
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
const SLANG: Words = {
  asap: "as soon as possible",
  gonna: "going to",
  wanna: "want to",
  yeah: "yes",
  yep: "yes",
  nope: "no",
  btw: "by the way",
};
const FORMAL: Words = {
  hi: "hello",
  hey: "hello",
  thanks: "thank you",
  "can't": "cannot",
  "won't": "will not",
  "don't": "do not",
  "didn't": "did not",
  "isn't": "is not",
  "i'm": "I am",
  "i'll": "I will",
  "i've": "I have",
  "we'll": "we will",
  "we're": "we are",
  "it's": "it is",
  "that's": "that is",
  "you'll": "you will",
};
const FILLERS =
  /\b(?:just|really|actually|basically|very|simply|honestly|I think|(?:I )?wanted to let you know that),? /gi;

function replaceWords(text: string, words: Words): string {
  // URLs and e-mail addresses stay as they are.
  return text.replace(/\S*[@/]\S*|[\p{L}']+/gu, (word) =>
    Object.hasOwn(words, word.toLowerCase()) ? (words[word.toLowerCase()] ?? word) : word,
  );
}

const punctuate = (text: string) =>
  text
    .trim()
    .replace(/ {2,}/g, " ")
    .replace(/ ([,.!?])/g, "$1")
    .replace(/(?<=^|[.!?]\s+|\n)(?!https?:|www\.)\p{Ll}/gu, (letter) => letter.toUpperCase())
    .replace(/(?<=(?:^|\s)[\p{L}\d'#]+)$/u, ".");

const improve = (text: string) => punctuate(replaceWords(text, { ...MISSPELLINGS, ...SLANG }));

const RULES: Record<RefinementAction, (text: string) => string> = {
  correctGrammar: (text) => punctuate(replaceWords(text, MISSPELLINGS)),
  enhance: improve,
  shorten: (text) => improve(text.replace(FILLERS, "")),
  expand: (text) => `${improve(text)} If anything is unclear, let me know and I'll walk you through it step by step.`,
  friendly: (text) => `${improve(text)} Happy to help any time! 😊`,
  formal: (text) => punctuate(replaceWords(improve(text), FORMAL).replace(/!+/g, ".")),
  empathetic: (text) => `I understand, and I'm sorry for the trouble. ${improve(text)}`,
};

/** Rewrites a text by word lists, in a language model's place. */
export const refineText = (action: RefinementAction, text: string): string => RULES[action](text);
