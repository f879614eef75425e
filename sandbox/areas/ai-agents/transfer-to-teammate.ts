/*
 * Decides when an AI agent passes a chat to a teammate, and plans it. The request is checked
 * first, then a refusal, then whether there is a real chat, and last whether somebody is free.
 * Depending on that, the plan is a transfer or a ticket.
 */
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Backend } from "../../core/backend";
import { findFreeAgent, transferChat } from "../chats/assignment";
import { replyToNo } from "../knowledge/answer-from-knowledge";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, getSkillSettings, hasAsked } from "./conversation";
import { canCreateTickets, planTicket } from "./manage-tickets";

/**
 * “Somebody” alone isn't enough: “can somebody help” matches, “somebody sent me this” doesn't.
 */
const REQUEST = /\b(?:human|person|teammate|some(?:body|one) (?:contact|help))\b/i;

export const canTransfer = (agent: AiAgentRecord): boolean =>
  getSkillSettings(agent, AiAgentSkillSlug.TransferToHumanExpert) !== undefined;

/**
 * Plans the transfer to a teammate for a customer who asks for one, or goes on after the agent's offer without another
 * question. While none is free, the question may become a ticket instead.
 */
export function planHandover(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { agent, chat, message } = conversation;
  const settings = getSkillSettings(agent, AiAgentSkillSlug.TransferToHumanExpert);
  // After the offer, any message without a question mark counts as a reply, and goes ahead unless
  // replyToNo finds a refusal.
  const isReply = hasAsked(conversation, AiQuestion.Teammate) && !message.includes("?");
  if (!settings || !(isReply || REQUEST.test(message))) return undefined;
  const declined = isReply && replyToNo(message);
  if (declined) return { text: declined };
  if (!chat) return { text: "In a customer's chat, I would now ask a teammate to join." };
  const { target_group, create_ticket_when_no_agent_available } = settings;
  // Without a numeric target group, the search for a free agent uses the chat's own groups.
  const teamIds = typeof target_group === "number" ? [target_group] : undefined;
  const makesTicket = create_ticket_when_no_agent_available === true || canCreateTickets(agent);
  // If neither setting allows a ticket, the transfer is planned even while nobody is free.
  if (makesTicket && !findFreeAgent(backend, teamIds ?? chat.access.group_ids))
    return planTicket(backend, conversation, "Nobody is free at the moment.");
  return {
    text: "Of course. I'm asking a teammate to join.",
    run: () => transferChat(backend, chat, { teamIds }, { requesterId: agent.platform_bot_id }),
  };
}
