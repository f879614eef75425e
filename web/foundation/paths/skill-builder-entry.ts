import { PLAYBOOK } from "./location-name";
import { withSkillOrigin } from "./skill-origin";

/** The query parameter with the text that the builder starts from. */
export const PROMPT_PARAM = "prompt";
export const MAX_PROMPT_LENGTH = 5000;
/** From this share of the limit on, a text field shows how long the text is. */
export const PROMPT_WARNING_SHARE = 0.9;

/** Passed as history state rather than in the URL, so that an external link can't send a message automatically. */
export interface SkillBuilderState {
  agentId?: string;
  /** The prompt is sent as soon as the builder opens. */
  autoSend?: boolean;
}

const readState = (state: unknown): SkillBuilderState => (typeof state === "object" && state !== null ? state : {});

export const getBuilderAgentId = (state: unknown): string | null => readState(state).agentId ?? null;
export const isPromptSentAtOnce = (state: unknown): boolean => readState(state).autoSend === true;

/** Truncates the text to the limit without splitting a character. */
export function truncatePrompt(text: string): string {
  return text.length <= MAX_PROMPT_LENGTH ? text : text.slice(0, MAX_PROMPT_LENGTH).replace(/[\uD800-\uDBFF]$/, "");
}

/** One line of visible text. */
export function cleanPrompt(text: string): string {
  const visible = text.replace(/[\p{Cc}\p{Cf}]/gu, (character) => (/\s/.test(character) ? " " : ""));
  return truncatePrompt(visible.replace(/\s+/g, " ").trim());
}

export function buildSkillBuilderPath({ prompt = "", from }: { prompt?: string; from?: string | null } = {}): string {
  const text = cleanPrompt(prompt);
  const query = text && `?${new URLSearchParams({ [PROMPT_PARAM]: text })}`;
  return withSkillOrigin(`${PLAYBOOK}/generate${query}`, from);
}
