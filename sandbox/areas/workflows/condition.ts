import { WorkflowTriggerKey as Trigger } from "@/services/workflows/catalogue-keys";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { countSharedWords, getCoverage } from "../knowledge/match-words";

const BEGINNING =
  /^\s*(?:when(?:ever)?|if|once|after|as soon as|(?:every|each) time|(?:(?:for|on) )?(?:every|each)|(?:for|on) (?:all|any|a|new))\b\s*/i;
const ACTIONS =
  "add|apologi[sz]e|ask|assign|close|create|hand|make|mark|notify|offer|reply|send|set|solve|summari[sz]e|tag|tell|thank them|transfer|write";
const FIRST_ACTION = new RegExp(String.raw`\s*(?:,|\bthen\b|(?=\$\{action:|\b(?:${ACTIONS})\b))`, "i");

/** Between two steps, as in "Tag the ticket and assign it to a team". */
export const NEXT_ACTION = new RegExp(
  String.raw`(?:[,.;]|\band\b|\bthen\b)\s*(?:(?:and|then)\s+)*(?=(?:${ACTIONS}|delete|escalate|forward|give|label|move|remove|route)\b)`,
  "i",
);

/** "Tag all tickets about refunds as refund" says among its words when to do so. */
const OCCASION =
  /\b(?:(?:(?:every|each|any|all)(?: new)?|new) (?:tickets?|chats?)|(?:tickets|chats)(?= (?:about|from|that|which|with|where)\b))(?: (?:about|from|that|which|with|where) [^$,.;]+?)?(?=\s+(?:as|automatically|by|must|should|that|to|with)\b|\s*(?:[$,.;]|$))/i;

/** Splits "When a customer complains, tag the ticket". Without a condition, the whole text says what to do. */
export function splitCondition(text: string): { condition: string; actions: string } {
  const [beginning] = text.match(BEGINNING) ?? [];
  if (!beginning) return { condition: text.match(OCCASION)?.[0] ?? "", actions: text.replace(OCCASION, "them") };
  const rest = text.slice(beginning.length);
  const end = rest.search(FIRST_ACTION);
  const condition = end < 0 ? rest : rest.slice(0, end);
  return { condition: `${beginning.trim()} ${condition}`, actions: end < 0 ? "" : rest.slice(end) };
}

/** The first that fits. Whatever else a customer may do, they write a ticket about it. */
const TRIGGERS: [described: RegExp, trigger: string][] = [
  [/\b(?:every|each) (?:hour|day|morning|evening|night|week|month|\w+day)\b/i, Trigger.Schedule],
  [/\b(?:hasn['’]?t|haven['’]?t|not) (?:answered|replied|written)\b/i, Trigger.Schedule],
  [/\brated?\b|\brating\b/i, Trigger.ChatRated],
  [/\bchat\b.*\b(?:ends?|ended|over|closed?)\b/i, Trigger.ChatEnded],
  [/\btickets?\b.*\b(?:solved|closed|done)\b/i, Trigger.TicketSolved],
  [
    /^(?!.*\btickets?\b).*\b(?:placed?|places|made|new|paid)\b.*\border\b|\border\b.*\b(?:placed|comes in)\b/i,
    Trigger.OrderPlaced,
  ],
  [/\bqualif/i, Trigger.LeadQualified],
  [/\bchats?\b|\bvisitors?\b/i, Trigger.ChatStarted],
  [/./, Trigger.TicketCreated],
];

/** Returns what starts a skill; undefined for one without a condition, which a teammate runs on a ticket. */
export function findTrigger(text: string): string | undefined {
  const { condition, actions } = splitCondition(text);
  const trigger = TRIGGERS.find(([described]) => described.test(condition))?.[1];
  const isAboutChat = /\bthe chat\b/i.test(actions) && !/\bticket\b/i.test(text);
  return trigger === Trigger.TicketCreated && isAboutChat ? Trigger.ChatStarted : trigger;
}

/** Whether a skill that starts like this works in a chat. The others work with a ticket. */
export const isChatTrigger = ({ ai_agent_id, item_key }: Workflow["trigger"]): boolean =>
  Boolean(ai_agent_id) || item_key === Trigger.ChatStarted;

/** What people say in situations that a skill's author calls by another name. */
const SITUATIONS: [described: RegExp, said: RegExp][] = [
  [
    /\b(?:compla\w+|upset|angry|unhappy)\b/gi,
    /\b(?:complain\w*|disappoint\w*|unacceptable|angry|terribl[ey]|awful|worst|ridiculous|fed up|(?:not|un) ?happy|never again)\b/i,
  ],
  [/\b(?:abus\w+|insult\w*)(?: language)?\b/gi, /\b(?:idiots?|stupid|useless|shut up|morons?|f+u+c+k\w*|shit\w*)\b/i],
  [
    /\b(?:late|delayed|overdue)\b/gi,
    /\b(?:late|delay\w*|still waiting|not (?:yet )?(?:arrived|come|here)|\w+n['’]?t (?:yet )?(?:arrived|come)|where(?:['’]?s| is) my)\b/i,
  ],
  [
    /\b(?:hesitat\w+|abandon\w*)(?: (?:to buy|their cart|on the checkout page))?/gi,
    /\b(?:think about it|maybe later|expensive|pricey|too much|hesitat\w*|not (?:so )?sure)\b/i,
  ],
  [
    /\b(?:(?:doesn['’]?t|does not) know what to buy|advice on (?:which|what) (?:\S+ )?to \w+)\b/gi,
    /\b(?:recommend\w*|suggest\w*|advice|choose|decide|which one|what .*\bbuy|ideas?)\b/i,
  ],
  [/\b(?:thanks?|praises?)\b(?: (?:you|us))?/gi, /\b(?:thanks?|thank you|thx|great (?:job|service)|love it)\b/i],
  [/\b(?:bulk|large|big)\b/gi, /\b(?:bulk|wholesale|large|big|[2-9]\d|\d{3,})\b/i],
  [/\bcancel\w*/gi, /\b(?:cancel\w*|unsubscribe|end my)\b/i],
  [/\ba person\b/gi, /\b(?:person|human|somebody|someone|manager)\b/i],
  [/\bcan['’]?t log in\b/gi, /\b(?:log ?in|log(?:ged)? out|password|locked out|sign in)\b/i],
  [/\badvertising\b/gi, /\b(?:seo|backlinks?|casino|crypto|marketing|unsubscribe|limited offer)\b/i],
  [
    /\blooks? suspicious\b/gi,
    /\b(?:fraud|stolen|another card|chargeback|unauthori[sz]ed|did(?:n['’]?t| not) order)\b/i,
  ],
  [/\bthe same order again\b/gi, /\b(?:again|reorder|same (?:order|as))\b/i],
  [/\btwo or more questions\b/gi, /\?[^?]*\?/],
];

/** Words of a condition that fit every ticket and chat. */
const ANYTHING =
  /\b(?:it['’]?s clear what|stays? open|custom(?:er)?s?|visitors?|shoppers?|somebody|someone|tickets?|chats?|conversations?|messages?|e-?mails?|products?|new|is|was|comes? in|created|started|starts?|opened|opens|arrives|buys?|writes?|asks?|wants?|says?|uses?|considers?|signals?|leaves?|sends?|gets?|has|mentions?|contains?|includes?|talks?|words?|another|their|to)\b/gi;

function rateAlternative(alternative: string, text: string): number {
  let rest = alternative;
  const met = SITUATIONS.filter(([described]) => rest.search(described) >= 0).map(([described, said]) => {
    rest = rest.replace(described, " ");
    return said.test(text);
  });
  rest = rest.replace(ANYTHING, " ");
  const words = countSharedWords(rest, rest);
  const found = getCoverage(text, rest) * words + met.filter(Boolean).length;
  return words + met.length === 0 ? 1 : found / (words + met.length);
}

/** Returns how much of the condition the customer's words meet, from 0 to 1. */
export function rateCondition(condition: string, text: string): number {
  const alternatives = condition.replace(BEGINNING, "").split(/\bor\b(?! more)/i);
  return Math.max(...alternatives.map((alternative) => rateAlternative(alternative, text)));
}
