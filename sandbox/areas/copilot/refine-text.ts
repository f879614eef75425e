/*
 * Rewrites a text with regular expressions, by one rule for each action. The rules share improve,
 * which corrects single words, spacing, capitals and the final full stop, and then differ in what
 * they add, remove or replace.
 */
import type { RefinementAction } from "@/services/copilot/text-refinements.types";

/**
 * Anchored, because improve tries them on one word at a time. The captured start keeps its
 * capital: "Dont" becomes "Don't" and "Thx" becomes "Thanks".
 */
const CORRECTIONS: [RegExp, string][] = [
  [/^i$/i, "I"],
  [/^im$/i, "I'm"],
  [/^(ca|do|does|did|is|are|was|wo)nt$/i, "$1n't"],
  [/^(t)hx$/i, "$1hanks"],
  [/^(p)l[sz]$/i, "$1lease"],
  [/^teh$/i, "the"],
];
/**
 * The order matters: after the general n't rule, "can't" would be "ca not" and "won't" would be
 * "wo not".
 */
const FORMAL: [RegExp, string][] = [
  [/\b(t)hanks\b/gi, "$1hank you"],
  [/\bcan't\b/gi, "cannot"],
  [/\bwon't\b/gi, "will not"],
  [/n't\b/g, " not"],
  [/'m\b/g, " am"],
  [/'ll\b/g, " will"],
  [/'re\b/g, " are"],
  [/'ve\b/g, " have"],
  [/!+/g, "."],
];
const FILLERS = /\b(?:just|really|actually|basically|very|simply|honestly|I think),? /gi;

const replaceAll = (text: string, replacements: [RegExp, string][]) =>
  replacements.reduce((result, [pattern, replacement]) => result.replace(pattern, replacement), text);

/** Corrects and punctuates the text. URLs and e-mail addresses stay as they are. */
const improve = (text: string) =>
  text
    .replace(/\S*[@/]\S*|[\p{L}']+/gu, (word) => replaceAll(word, CORRECTIONS))
    .trim()
    .replace(/ {2,}/g, " ")
    .replace(/ ([,.!?])/g, "$1")
    .replace(/(?<=^|[.!?]\s+|\n)(?!https?:|www\.)\p{Ll}/gu, (letter) => letter.toUpperCase())
    .replace(/(?<=(?:^|\s)[\p{L}\d'#]+)$/u, ".");

const RULES: Record<RefinementAction, (text: string) => string> = {
  correctGrammar: improve,
  enhance: improve,
  // Fillers go first, so that improve capitalizes the new beginning: "just send it" becomes "Send
  // it."
  shorten: (text) => improve(text.replace(FILLERS, "")),
  expand: (text) => `${improve(text)} If anything is unclear, let me know and I'll walk you through it step by step.`,
  friendly: (text) => `${improve(text)} Happy to help any time! 😊`,
  // improve goes first, as it adds apostrophes that FORMAL looks for: "dont worry" becomes "Don't
  // worry." and then "Do not worry."
  formal: (text) => replaceAll(improve(text), FORMAL),
  empathetic: (text) => `I understand, and I'm sorry for the trouble. ${improve(text)}`,
};

/** Rewrites a text by a few rules, in a language model's place. */
export const refineText = (action: RefinementAction, text: string): string => RULES[action](text);
