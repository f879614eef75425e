import { WorkflowTriggerKey as Trigger } from "@/services/workflows/catalogue-keys";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { countSharedWords, hasTopic } from "../knowledge/match-words";

/** "When a customer complains, tag the ticket" */
const CONDITION = /^\s*(?:when|if|after|every|each)\b.*?(?=,|\n|\bthen\b|\$\{action:|$)/i;

/** Splits a skill's description. Without a condition, all of it says what to do. */
export function splitCondition(text: string): { condition: string; actions: string } {
  const [condition = ""] = text.match(CONDITION) ?? [];
  return { condition, actions: text.slice(condition.length) };
}

/** What starts a skill, by its condition. The first that fits. */
const TRIGGERS: [described: RegExp, trigger: string][] = [
  [/\b(?:every|each|hasn['’]t answered)\b/i, Trigger.Schedule],
  [/\brated\b/i, Trigger.ChatRated],
  [/\bchat (?:has )?end(?:s|ed)\b/i, Trigger.ChatEnded],
  [/\bticket is solved\b/i, Trigger.TicketSolved],
  [/\bplaced\b.*\border\b/i, Trigger.OrderPlaced],
  [/\bqualified\b/i, Trigger.LeadQualified],
  [/\b(?:chat|visitor)\b/i, Trigger.ChatStarted],
];

/** Returns what starts a skill; undefined for one without a condition, which a teammate runs on a ticket. */
export function findTrigger(text: string): string | undefined {
  const [, chosen] = text.match(/\$\{trigger:(\w+)\}/) ?? [];
  if (chosen) return chosen;
  const { condition, actions } = splitCondition(text);
  if (!condition) return undefined;
  // Whatever else a customer may do, they write about it.
  const isAboutChat = /\bthe chat\b/i.test(actions) && !/\bticket\b/i.test(text);
  const otherwise = isAboutChat ? Trigger.ChatStarted : Trigger.TicketCreated;
  return TRIGGERS.find(([described]) => described.test(condition))?.[1] ?? otherwise;
}

export type SkillSubject = "ticket" | "chat";

/** Returns what a skill works with that starts like this. */
export const getSubject = ({ ai_agent_id, item_key }: Workflow["trigger"]): SkillSubject =>
  ai_agent_id || item_key === Trigger.ChatStarted ? "chat" : "ticket";

/** What customers say where the examples' conditions have other words for it. */
const SAID: [words: string, said: RegExp][] = [
  ["complains complaint upset", /complain|disappointed|unacceptable|angry|terrible|awful|worst/i],
  ["abusive", /idiot|stupid|useless|shut up/i],
  ["late", /delayed|still waiting|has(?:n['’]t| not) arrived|where is my/i],
  ["hesitates abandon", /think about it|maybe later|expensive|not sure/i],
  ["know advice choose", /recommend|suggest|advice|choose|which one/i],
  ["thanks", /thank/i],
  ["large bulk", /bulk|wholesale|large|\d\d/i],
  ["person", /human|somebody/i],
  ["log", /password/i],
  ["advertising", /marketing|backlinks|limited offer/i],
  ["suspicious", /fraud|stolen|did(?:n['’]t| not) order/i],
  ["questions", /\?[^?]*\?/],
];

/** Words of the examples' conditions that fit every ticket and chat. */
const ANYTHING =
  `another arrive buy cart chat checkout clear come consider conversation created customer doesn email language leave
  look mention message new open page product signal started stay ticket two visitor word write`.split(/\s+/);

const findSaid = (word: string) => SAID.find(([words]) => words.split(" ").includes(word))?.[1];

function isTelling(word: string): boolean {
  const singular = word.replace(/s$/, "");
  return hasTopic(word) && hasTopic(singular) && !ANYTHING.includes(singular);
}

function rateAlternative(alternative: string, text: string): number {
  const words = alternative.toLowerCase().match(/\p{L}+/gu) ?? [];
  const telling = words.filter((word) => findSaid(word) ?? isTelling(word));
  const met = telling.filter((word) => countSharedWords(text, word) > 0 || findSaid(word)?.test(text));
  return telling.length === 0 ? 1 : met.length / telling.length;
}

/** Returns how much of the condition the customer's words meet, from 0 to 1. */
export const rateCondition = (condition: string, text: string): number =>
  Math.max(...condition.split(/\bor\b(?! more)/i).map((alternative) => rateAlternative(alternative, text)));
