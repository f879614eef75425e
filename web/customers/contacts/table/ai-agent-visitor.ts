/*
 * Recognises AI assistants among the visitors by a marker in their user agent, and supplies the
 * provider and icon with which the name cell presents them.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Bot } from "@/icons/lib/Bot";
import { Chatgpt } from "@/icons/lib/Chatgpt";
import { Claude } from "@/icons/lib/Claude";

export interface AiAgentVisitor {
  provider: string;
  /** The marker in the user agent. */
  match: string;
  icon: IconComponent;
}

/** Assistants that browse on somebody's behalf. */
const AI_AGENTS: AiAgentVisitor[] = [
  { provider: "OpenAI", match: "ChatGPT-User", icon: Chatgpt },
  { provider: "Anthropic", match: "Claude-User", icon: Claude },
  { provider: "Perplexity", match: "Perplexity-User", icon: Bot },
  { provider: "Mistral", match: "MistralAI-User", icon: Bot },
];

/**
 * Case is ignored on both sides, and the first entry that matches wins. A visitor without a user
 * agent yields undefined.
 */
export const detectAiAgentVisitor = (userAgent = ""): AiAgentVisitor | undefined =>
  AI_AGENTS.find(({ match }) => userAgent.toLowerCase().includes(match.toLowerCase()));
