import type { Customer } from "@/services/agent-chat/customer.types";
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Backend } from "../../core/backend";
import { changeCustomer } from "../customers/change-customer";
import { hasTopic } from "../knowledge/match-words";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, findEmail, getSkillSettings, hasAsked } from "./conversation";

/** "Ida Holm" in "I'm Ida Holm, ida@example.com" */
const NAME = /(?<!\p{L})(?!I['’]m)\p{Lu}[\p{L}'’-]+(?: \p{Lu}[\p{L}'’-]+)*(?=[ ,;:(<]+\S+@)/u;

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

/**
 * Asks for the customer's name and e-mail address before the first answer, and saves what they reply. Then the agent
 * goes on with `answer` to the question that has waited, unless the customer asks something else.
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

  const waiting = earlierMessages.findLast(hasTopic);
  const email = findEmail(message);
  if (!email) return waiting && !message.includes("?") ? answer(waiting) : undefined;
  const name = customer?.name ?? message.match(NAME)?.[0];
  if (customer) changeCustomer(backend, customer, { email, name });
  const reply = waiting ? answer(waiting) : { text: "How can I help you?" };
  return reply && { ...reply, text: `Thank you${name ? `, ${name.split(" ")[0]}` : ""}! ${reply.text}` };
}
