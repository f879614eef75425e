import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Backend } from "../../core/backend";
import { findFreeAgent, transferChat } from "../chats/assignment";
import { findCustomer, type StoredChat } from "../chats/stored-chat";
import { receiveEmail } from "../help-desk/email/incoming-emails";
import { getChatTranscript, notifyChatsOfTicket } from "../help-desk/tickets/tickets-of-customers";

const REQUESTS = [
  /\b(?:an?|another|real|live) (?:human|person|teammate|colleague|agent|representative)\b/i,
  /\b(?:talk|speak|chat) (?:to|with) (?:some(?:one|body)|your (?:staff|team)|support)\b/i,
  /^\W*(?:human|agent|teammate)(?:,? please)?\W*$/i,
];
const CONSENT =
  /^\W*(?:yes|yeah|yep|yup|sure|ok|okay|please|go ahead|of course|why not|absolutely|definitely|sounds good|that(?:['’]d| would) be)\b/i;

/** Whether the customer asks the AI agent for a teammate, or accepts one that it has just offered. */
export function wantsTeammate({ skills }: AiAgentRecord, message: string, wasOffered: boolean): boolean {
  if (!skills[AiAgentSkillSlug.TransferToHumanExpert]?.enabled) return false;
  return (wasOffered && CONSENT.test(message)) || REQUESTS.some((request) => request.test(message));
}

interface Handover {
  /** What the AI agent tells the customer first. */
  text: string;
  run: () => void;
}

/** Plans the transfer to a teammate. While none is free, the skill may have a ticket made of the chat. */
export function planHandover(backend: Backend, chat: StoredChat, { skills, platform_bot_id }: AiAgentRecord): Handover {
  const { workspace } = backend;
  const { target_group, create_ticket_when_no_agent_available: makesTicket } =
    skills[AiAgentSkillSlug.TransferToHumanExpert]?.settings ?? {};
  const teamIds = typeof target_group === "number" ? [target_group] : undefined;
  const { name, email } = findCustomer(chat) ?? {};
  if (makesTicket && email && !findFreeAgent(backend, teamIds ?? chat.access.group_ids)) {
    return {
      text: `Nobody is free at the moment. I've passed your question on, and we'll answer to ${email}.`,
      run() {
        const text = getChatTranscript(workspace, chat.id, chat.thread.id);
        const source = { detailedSource: "aiAgent", referenceID: chat.thread.id } as const;
        const ticket = receiveEmail(backend, {
          from: email,
          name,
          subject: `Chat with ${name ?? email}`,
          text,
          source,
        });
        const [message] = ticket.events;
        if (message) message.source = { sourceChat: { chatID: chat.id, threadID: chat.thread.id } };
        notifyChatsOfTicket(backend, ticket);
      },
    };
  }
  return {
    text: "Of course. I'm asking a teammate to join.",
    run: () => transferChat(backend, chat, { teamIds }, { requesterId: platform_bot_id }),
  };
}
