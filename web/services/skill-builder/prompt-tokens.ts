import { lowerFirst } from "es-toolkit";
import type { SpecificationItem } from "../workflows/workflows-api.types";

const TOKEN = /\$\{(trigger|action):([^}]+)\}/g;
/** Before it, a name keeps its first letter: nothing, a finished sentence, or the start of a line. */
const SENTENCE_START = /^$|[.!?]\s*$|\n\s*$/;
/** A capital that is there only because a name begins with it, unlike in "HubSpot" and "AI". */
const CAPITALIZED_WORD = /^[A-Z][a-z]*\b/;

/** How a prompt names an item of the workflow platform's catalogue. */
export const toPromptToken = (kind: string, itemKey: string): string =>
  `\${${kind === "trigger" ? "trigger" : "action"}:${itemKey}}`;

export type PromptPart = string | { kind: SpecificationItem["kind"]; itemKey: string };

/** Splits a prompt into its texts and the items that it names. */
export function splitPrompt(prompt: string): PromptPart[] {
  const parts: PromptPart[] = [];
  let end = 0;
  for (const match of prompt.matchAll(TOKEN)) {
    const [token, kind, itemKey = ""] = match;
    if (match.index > end) parts.push(prompt.slice(end, match.index));
    parts.push({ kind: kind === "trigger" ? "trigger" : "task", itemKey });
    end = match.index + token.length;
  }
  if (end < prompt.length) parts.push(prompt.slice(end));
  return parts;
}

/** Writes the prompt with the items' names, in lower case within a sentence. An item without a name stays as it is. */
export function renderPromptTokens(prompt: string, lookup: (itemKey: string) => string | undefined): string {
  return prompt.replace(TOKEN, (token, _kind, itemKey: string, index: number) => {
    const name = lookup(itemKey);
    if (!name) return token;
    const isWritten = SENTENCE_START.test(prompt.slice(0, index)) || !CAPITALIZED_WORD.test(name);
    return isWritten ? name : lowerFirst(name);
  });
}
