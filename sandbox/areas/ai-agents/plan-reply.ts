import { ChatActionKey } from "@/services/workflows/catalogue-keys";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { answerFromKnowledge, searchKnowledge } from "../knowledge/answer-from-knowledge";
import { hasTopic } from "../knowledge/match-words";
import { findChatSkill, runChatSkill } from "../workflows/run-chat-skill";
import { AiQuestion, UNKNOWN } from "./ai-answers";
import { answerWithSkill, offerDiscount } from "./answer-with-skill";
import { type AiReply, type Conversation, hasAsked, isAnswering } from "./conversation";
import { canCreateTickets, planTicket, planTicketRequest } from "./manage-tickets";
import { isConsent, isRefusal } from "./read-consent";
import { canTransfer, planHandover, wantsTeammate } from "./transfer-to-teammate";
import { collectDetails } from "./welcome-customer";

const MAX_TOPIC_WORDS = 4;
const QUESTION =
  /\?|^\W*(?:do|does|did|can|could|may|is|are|was|will|would|should|what|when|where|which|who|whose|why|how|i|we|my)\b/i;

const isShort = (message: string) => message.trim().split(/\s+/).length <= MAX_TOPIC_WORDS;

/** "Payment problem" says what it is about, but not what the customer wants to know. "Where is it?" does the reverse. */
const isHalf = (message: string) => !hasTopic(message) || (!QUESTION.test(message) && isShort(message));

function answerUnknown(backend: Backend, conversation: Conversation): AiReply {
  const { agent } = conversation;
  if (canTransfer(agent)) return { text: `${UNKNOWN} ${AiQuestion.Teammate}` };
  const reason = wantsTeammate(conversation) ? "I can't bring a teammate into this chat." : UNKNOWN;
  return canCreateTickets(agent) ? planTicket(backend, conversation, reason) : { text: `${reason} Sorry!` };
}

/** Returns what a skill says to the customer. One that hands the chat over needs no other reply. */
function describeRun({ definition }: Workflow): string | undefined {
  const { tasks } = definition;
  const messages = tasks.flatMap(({ name, inputParameters }) =>
    name === ChatActionKey.SendMessage ? String(inputParameters?.params?.message) : [],
  );
  const isTransfer = tasks.some(({ name }) => name === ChatActionKey.TransferChat);
  if (isTransfer) messages.push("In a customer's chat, I would now hand over to a teammate.");
  return messages.join("\n\n") || undefined;
}

function answer(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { workspace } = backend;
  const { agent, message, chat } = conversation;
  const discount = offerDiscount(conversation);
  if (discount) return { text: discount };
  const known = searchKnowledge(workspace, agent.id, message);
  const skill = findChatSkill(workspace, agent.id, message, known && `${known.heading} ${known.text}`);
  if (skill) {
    if (chat) runChatSkill(backend, chat, skill, { botId: agent.platform_bot_id });
    const text = describeRun(skill);
    if (text) return chat ? undefined : { text };
  }
  const ownAnswer = answerWithSkill(workspace, conversation, known);
  if (ownAnswer) return { text: ownAnswer };

  const isUnfinished = isHalf(message) && !isAnswering(conversation);
  // What a skill has dealt with is no gap in the knowledge.
  const asked = chat && !skill && !isUnfinished ? { id: chat.id, threadId: chat.thread.id } : undefined;
  const { text, passage } = answerFromKnowledge(workspace, { agentId: agent.id, message, chat: asked });
  if (text) return { text, passage };
  return isUnfinished ? { text: `I'm happy to help. ${AiQuestion.Topic}` } : answerUnknown(backend, conversation);
}

/**
 * Returns what an AI agent replies to a customer's message. It looks at what it has asked itself, then at its skills,
 * and then at its knowledge. There is no reply when a skill sends one.
 */
export function planReply(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { message } = conversation;
  const answerTo = (text: string) => answer(backend, { ...conversation, message: text });
  return (
    collectDetails(backend, conversation, answerTo) ??
    (wantsTeammate(conversation) ? planHandover(backend, conversation) : undefined) ??
    planTicketRequest(backend, conversation) ??
    answerYesOrNo(backend, conversation) ??
    answerTo(message)
  );
}

/** A "yes" to something that isn't a question of the agent's own, such as a campaign, or a "no" to its offer. */
function answerYesOrNo({ workspace }: Backend, conversation: Conversation): AiReply | undefined {
  const { agent, message } = conversation;
  if (hasAsked(conversation, AiQuestion.OrderNumberAgain)) return undefined;
  const isAnswer = hasAsked(conversation, AiQuestion.Teammate) && !searchKnowledge(workspace, agent.id, message);
  if (!isShort(message) && hasTopic(message) && !isAnswer) return undefined;
  if (isConsent(message)) return { text: "Gladly! What would you like to know?" };
  return isRefusal(message) ? { text: "All right. I'm here if you need anything else." } : undefined;
}
