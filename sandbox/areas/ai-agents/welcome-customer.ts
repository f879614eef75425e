import { upperFirst } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Backend } from "../../core/backend";
import { changeCustomer } from "../customers/change-customer";
import { hasTopic } from "../knowledge/match-words";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, findEmail, getSkillSettings, hasAsked } from "./conversation";
import { isRefusal } from "./read-consent";

const NAME_WORDS = 3;
const NO_NAME =
  /\b(?:hi|hello|hey|yes|sure|ok(?:ay)?|of course|my|the|name|e-?mail|address|is|it['’]?s|i am|i['’]m|this is|and|here|you are|thanks|thank you|please)\b/gi;

/** What the agent says first, by its welcome skill; undefined when that is off. */
function getGreeting(agent: AiAgentRecord, customer?: Customer): string | undefined {
  const settings = getSkillSettings(agent, AiAgentSkillSlug.WelcomeMessage);
  if (!settings) return undefined;
  const [firstName] = customer?.name?.split(" ") ?? [];
  const generated = `Hi${firstName ? ` ${firstName}` : ""}! I'm ${agent.name}. How can I help you today?`;
  return (!settings.ai_generated && String(settings.custom ?? "")) || generated;
}

/** Returns the question for the details that the agent should collect and doesn't have. */
function getDetailsQuestion(agent: AiAgentRecord, customer?: Customer): AiQuestion | undefined {
  if (customer?.email || !getSkillSettings(agent, AiAgentSkillSlug.CustomerDataPrechat)) return undefined;
  return customer?.name ? AiQuestion.MissingEmail : AiQuestion.Details;
}

/** What the agent says in a chat that began without a question. */
export function planWelcome(agent: AiAgentRecord, customer?: Customer): AiReply | undefined {
  const text = [getGreeting(agent, customer), getDetailsQuestion(agent, customer)].filter(Boolean).join(" ");
  return text ? { text } : undefined;
}

/** Reads a name out of "I'm Ida Holm, ida@example.com". Without an address, it must be written like one. */
function findName(text: string): string | undefined {
  const rest = text.replace(/\S*@\S*/g, "").replace(NO_NAME, " ");
  const words = rest.match(/\p{L}[\p{L}'’-]*/gu) ?? [];
  const isName = text.includes("@") || (!text.includes("?") && words.every((word) => /^\p{Lu}/u.test(word)));
  return isName && words.length > 0 && words.length <= NAME_WORDS ? words.map(upperFirst).join(" ") : undefined;
}

/**
 * Asks for the customer's name and e-mail address before the first answer, and saves what they reply. Then the agent
 * goes on with `answer`: to the question that has waited, or to what the customer says instead.
 */
export function collectDetails(
  backend: Backend,
  conversation: Conversation,
  answer: (message: string) => AiReply | undefined,
): AiReply | undefined {
  const { agent, message, earlierMessages, lastReply, customer } = conversation;
  const question = getDetailsQuestion(agent, customer);
  if (!lastReply && question) return { text: question };
  if (!hasAsked(conversation, AiQuestion.Details) && !hasAsked(conversation, AiQuestion.MissingEmail)) return undefined;

  const waiting = earlierMessages.at(-1);
  if (waiting && isRefusal(message)) return answer(waiting);
  const email = findEmail(message);
  const givenName = customer?.name ? undefined : findName(message);
  // Some leave only their name, or something else, and still wait for their answer.
  if (!email && !(waiting && givenName)) {
    const asksAnew = message.includes("?") && hasTopic(message);
    return waiting && hasTopic(waiting) && !asksAnew ? answer(waiting) : undefined;
  }
  const name = customer?.name ?? givenName;
  if (customer) changeCustomer(backend, customer, { ...(email && { email }), name });
  const thanks = `Thank you${name ? `, ${name.split(" ")[0]}` : ""}!`;
  if (!waiting) return { text: `${thanks} How can I help you?` };
  const reply = answer(waiting);
  return reply && { ...reply, text: `${thanks} ${reply.text}` };
}
