import type { AiAgentRecord, InternalAgent } from "@/services/ai-agents/ai-agents.types";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import type { AreaState } from "../../core/workspace";
import { createAiAgents, INTERNAL_AGENTS } from "./sample/ai-agents";
import type { KnowledgeEntry } from "./sample/knowledge";
import { createLearnedSources } from "./sample/sources";

export interface AiResponse {
  threadId: string;
  /** The knowledge entry that the reply came from, if any. */
  source?: KnowledgeEntry;
}

interface AiAgentsData {
  aiAgents: AiAgentRecord[];
  /** The product's own agents, one of each kind. */
  internalAgents: InternalAgent[];
  learnedSources: LearnedSource[];
  /** The replies of AI agents, by response id. */
  aiResponses: Map<string, AiResponse>;
  /** When each account generated an avatar. */
  avatarGenerations: Map<string, number[]>;
}

declare module "../../core/workspace" {
  interface Workspace extends AiAgentsData {}
}

export const state: AreaState<AiAgentsData> = {
  createSample: ({ isNew }) => ({
    aiAgents: isNew ? [] : createAiAgents(),
    internalAgents: structuredClone(INTERNAL_AGENTS),
    learnedSources: isNew ? [] : createLearnedSources(),
    aiResponses: new Map(),
    avatarGenerations: new Map(),
  }),
};
