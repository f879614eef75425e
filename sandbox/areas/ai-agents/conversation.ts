import type { Customer } from "@/services/agent-chat/customer.types";
import type { AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { StoredChat } from "../chats/stored-chat";
import type { Passage } from "../knowledge/passages";
import type { AiQuestion } from "./ai-answers";

/** What an AI agent knows when it replies. */
export interface Conversation {
  agent: AiAgentRecord;
  message: string;
  /** What the customer wrote before, oldest first. */
  earlierMessages: string[];
  /** What the agent said last, if anything. */
  lastReply: string;
  customer?: Customer;
  /** Missing in a test chat, in which the agent only says what it would do. */
  chat?: StoredChat;
}

export interface AiReply {
  text: string;
  /** What the reply was taken from, if anything. */
  passage?: Passage;
  /** What the agent does once it has said so. */
  run?: () => void;
}

export const hasAsked = ({ lastReply }: Conversation, question: AiQuestion): boolean => lastReply.endsWith(question);

/** Returns the settings of a skill that is on. */
export const getSkillSettings = (
  { skills }: AiAgentRecord,
  slug: AiAgentSkillSlug,
): Record<string, unknown> | undefined => (skills[slug]?.enabled ? (skills[slug].settings ?? {}) : undefined);

export const findEmail = (text: string): string | undefined => text.match(/[\w.+-]{1,64}@[\w-]+(\.[\w-]+)+/)?.[0];
