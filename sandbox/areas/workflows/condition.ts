import { WorkflowTriggerKey as Trigger } from "@/services/workflows/catalogue-keys";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { countSharedWords } from "../knowledge/match-words";

/** "When a customer complains, tag the ticket" */
const CONDITION = /^\s*(?:when|if|after|every|each)\b.*?(?=,|\n|\bthen\b|\$\{action:|$)/i;

/** Splits a skill's description. Without a condition, all of it says what to do. */
export function splitCondition(text: string): { condition: string; actions: string } {
  const [condition = ""] = text.match(CONDITION) ?? [];
  return { condition, actions: text.slice(condition.length) };
}

/** The first that fits. Whatever else a customer may do, they write a ticket about it. */
const TRIGGERS: [described: RegExp, trigger: string][] = [
  [/\b(?:every|each|hasn['’]t answered)\b/i, Trigger.Schedule],
  [/\brated\b/i, Trigger.ChatRated],
  [/\bchat (?:has )?end(?:s|ed)\b/i, Trigger.ChatEnded],
  [/\bticket is solved\b/i, Trigger.TicketSolved],
  [/\bplaced\b.*\border\b/i, Trigger.OrderPlaced],
  [/\bqualified\b/i, Trigger.LeadQualified],
  [/\b(?:chat|visitor)\b/i, Trigger.ChatStarted],
  [/./, Trigger.TicketCreated],
];

/** Returns what starts a skill; undefined for one without a condition, which a teammate runs on a ticket. */
export function findTrigger(text: string): string | undefined {
  const [, chosen] = text.match(/\$\{trigger:(\w+)\}/) ?? [];
  if (chosen) return chosen;
  const { condition, actions } = splitCondition(text);
  const trigger = TRIGGERS.find(([described]) => described.test(condition))?.[1];
  const isAboutChat = /\bthe chat\b/i.test(actions) && !/\bticket\b/i.test(text);
  return trigger === Trigger.TicketCreated && isAboutChat ? Trigger.ChatStarted : trigger;
}

/** Whether a skill that starts like this works in a chat. The others work with a ticket. */
export const isChatTrigger = ({ ai_agent_id, item_key }: Workflow["trigger"]): boolean =>
  Boolean(ai_agent_id) || item_key === Trigger.ChatStarted;

/** What customers say in the situations that the examples of skills call by another name. */
const SITUATIONS: [described: RegExp, said: RegExp][] = [
  [/\b(?:complain(?:s|t)|upset)\b/i, /\b(?:complain|disappointed|unacceptable|angry|terrible|awful|worst)\b/i],
  [/\babusive language\b/i, /\b(?:idiots?|stupid|useless|shut up)\b/i],
  [/\blate\b/i, /\b(?:late|delayed|still waiting|has(?:n['’]t| not) arrived|where is my)\b/i],
  [
    /\b(?:hesitates(?: on the checkout page)?|abandon their cart)\b/i,
    /\b(?:think about it|maybe later|expensive|not sure)\b/i,
  ],
  [
    /\b(?:doesn['’]t know what to buy|advice on which plants to choose)\b/i,
    /\b(?:recommend|suggest|advice|choose|which one)\b/i,
  ],
  [/\bthanks\b/i, /\b(?:thanks|thank you)\b/i],
  [/\b(?:bulk|large)\b/i, /\b(?:bulk|wholesale|large|[2-9]\d|\d{3,})\b/i],
  [/\bcancelling\b/i, /\bcancel\b/i],
  [/\ba person\b/i, /\b(?:person|human|somebody)\b/i],
  [/\bcan['’]t log in\b/i, /\b(?:log in|password)\b/i],
  [/\badvertising\b/i, /\b(?:marketing|backlinks|limited offer)\b/i],
  [/\blooks suspicious\b/i, /\b(?:fraud|stolen|did(?:n['’]t| not) order)\b/i],
  [/\bthe same order again\b/i, /\b(?:again|reorder|same order)\b/i],
  [/\btwo or more questions\b/i, /\?[^?]*\?/],
];

/** Words of a condition that fit every ticket and chat. */
const ANYTHING =
  /\b(?:it['’]s clear what|stays open|customers?|visitors?|somebody|tickets?|chats?|conversations?|messages?|emails?|products?|new|is|comes in|created|started|arrives|buy|writes|asks|wants|uses|considers|signals|leaves|mentions|word|another)\b/gi;

function rateAlternative(alternative: string, text: string): number {
  const situations = SITUATIONS.filter(([described]) => described.test(alternative));
  const rest = situations
    .reduce((words, [described]) => words.replace(described, ""), alternative)
    .replace(ANYTHING, "");
  const count = countSharedWords(rest, rest) + situations.length;
  const met = countSharedWords(text, rest) + situations.filter(([, said]) => said.test(text)).length;
  return count === 0 ? 1 : met / count;
}

/** Returns how much of the condition the customer's words meet, from 0 to 1. */
export const rateCondition = (condition: string, text: string): number =>
  Math.max(...condition.split(/\bor\b(?! more)/i).map((alternative) => rateAlternative(alternative, text)));
