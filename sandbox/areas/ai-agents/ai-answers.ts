import { KNOWLEDGE, type KnowledgeEntry } from "./sample/knowledge";

/** What an AI agent says when it has learned nothing that helps. */
export const UNKNOWN = "I'm not sure about that. Shall I ask a teammate to join?";
const COMMON_WORDS = new Set(
  "and are but can for from how its much not should that the this too what when with you your".split(" "),
);

const getWords = (text: string): string[] =>
  (text.toLowerCase().match(/\p{L}{3,}/gu) ?? []).filter((word) => !COMMON_WORDS.has(word));

function countCommonWords({ question, answer }: KnowledgeEntry, words: string[]): number {
  const known = getWords(`${question} ${answer}`);
  return words.filter((word) => known.some((other) => other.startsWith(word) || word.startsWith(other))).length;
}

/** Returns the knowledge entry that best matches the question, if any. */
export function findKnowledge(question: string): KnowledgeEntry | undefined {
  const words = getWords(question);
  const best = KNOWLEDGE.toSorted((a, b) => countCommonWords(b, words) - countCommonWords(a, words))[0];
  return best && countCommonWords(best, words) > 0 ? best : undefined;
}
