import { ChatActionKey } from "@/services/workflows/catalogue-keys";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { answerFromKnowledge, recordGap } from "../knowledge/answer-from-knowledge";
import { findChatSkill, runChatSkill } from "../workflows/run-chat-skill";
import { AiQuestion, UNKNOWN } from "./ai-answers";
import { answerWithSkill } from "./answer-with-skill";
import type { AiReply, Conversation } from "./conversation";
import { canCreateTickets, planTicket, planTicketRequest } from "./manage-tickets";
import { canTransfer, planHandover } from "./transfer-to-teammate";
import { collectDetails } from "./welcome-customer";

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
  const { text, passage } = answerFromKnowledge(workspace, agent.sources, message);
  const known = passage && `${passage.heading} ${passage.text}`;
  const ownAnswer = answerWithSkill(workspace, conversation, known);
  if (ownAnswer) return { text: ownAnswer };

  const skill = findChatSkill(workspace, agent.id, message, known);
  if (skill) {
    if (chat) runChatSkill(backend, chat, skill, { botId: agent.platform_bot_id });
    const said = describeRun(skill);
    if (said) return chat ? undefined : { text: said };
  }
  if (text) return { text, passage };

  // What a skill has dealt with is no gap in the knowledge.
  if (chat && !skill) recordGap(workspace, agent.id, { message, chat_id: chat.id, thread_id: chat.thread.id });
  if (canTransfer(agent)) return { text: `${UNKNOWN} ${AiQuestion.Teammate}` };
  return canCreateTickets(agent) ? planTicket(backend, conversation, UNKNOWN) : { text: `${UNKNOWN} Sorry!` };
}

/**
 * Returns what an AI agent replies to a customer's message. It looks at what it has asked itself, then at its skills,
 * and then at its knowledge. What it doesn't know is for a teammate. There is no reply when a skill sends one.
 */
export function planReply(backend: Backend, conversation: Conversation): AiReply | undefined {
  const answerTo = (message: string) => answer(backend, { ...conversation, message });
  return (
    collectDetails(backend, conversation, answerTo) ??
    planHandover(backend, conversation) ??
    planTicketRequest(backend, conversation) ??
    answerTo(conversation.message)
  );
}
