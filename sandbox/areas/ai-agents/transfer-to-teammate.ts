import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Backend } from "../../core/backend";
import { findFreeAgent, transferChat } from "../chats/assignment";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, getSkillSettings, hasAsked } from "./conversation";
import { canCreateTickets, planTicket } from "./manage-tickets";
import { isConsent, isRefusal } from "./read-consent";

const REQUEST =
  /\bhuman\b|\b(?:an?|another|real) (?:person|teammate|colleague)\b|\b(?:talk|speak) (?:to|with)\b|\bsome(?:body|one) (?:contact|call|help)\b/i;

export const canTransfer = (agent: AiAgentRecord): boolean =>
  getSkillSettings(agent, AiAgentSkillSlug.TransferToHumanExpert) !== undefined;

/** Whoever goes on after the offer of a teammate, and neither declines nor asks something else, means that it's for one. */
const acceptsTeammate = (conversation: Conversation): boolean =>
  hasAsked(conversation, AiQuestion.Teammate) &&
  (isConsent(conversation.message) || !(isRefusal(conversation.message) || conversation.message.includes("?")));

/** Whether the customer asks the AI agent for a teammate, or accepts one that it has just offered. */
export const wantsTeammate = (conversation: Conversation): boolean =>
  acceptsTeammate(conversation) || (REQUEST.test(conversation.message) && !/\bare you\b/i.test(conversation.message));

/** Plans the transfer to a teammate. While none is free, the question may become a ticket instead. */
export function planHandover(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { agent, chat } = conversation;
  const settings = getSkillSettings(agent, AiAgentSkillSlug.TransferToHumanExpert);
  if (!settings) return undefined;
  if (!chat) return { text: "In a customer's chat, I would now ask a teammate to join." };
  const { target_group, create_ticket_when_no_agent_available } = settings;
  const teamIds = typeof target_group === "number" ? [target_group] : undefined;
  const makesTicket = create_ticket_when_no_agent_available === true || canCreateTickets(agent);
  if (makesTicket && !findFreeAgent(backend, teamIds ?? chat.access.group_ids))
    return planTicket(backend, conversation, "Nobody is free at the moment.");
  return {
    text: "Of course. I'm asking a teammate to join.",
    run: () => transferChat(backend, chat, { teamIds }, { requesterId: agent.platform_bot_id }),
  };
}
