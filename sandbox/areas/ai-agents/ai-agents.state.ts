import type { AiAgentRecord, InternalAgent } from "@/services/ai-agents/ai-agents.types";
import type { AreaState } from "../../core/workspace";
import type { Passage } from "../knowledge/passages";
import { addAiAgent } from "./add-ai-agent";
import type { Conversation } from "./conversation";
import { createAiAgents, createInternalAgents } from "./sample/ai-agents";

export interface AiResponse {
  threadId: string;
  /** What the reply was taken from, if anything. */
  passage?: Passage;
  /** Small talk, which needs no knowledge. */
  isSmallTalk?: boolean;
}

interface AiAgentsData {
  aiAgents: AiAgentRecord[];
  /** The product's own agents, one of each kind. */
  internalAgents: InternalAgent[];
  /** The replies of AI agents, by response id. */
  aiResponses: Map<string, AiResponse>;
  /** What has been said in the test chats, by chat id. */
  aiTestChats: Map<string, Pick<Conversation, "earlierMessages" | "lastReply">>;
  /** When each account generated an avatar. */
  avatarGenerations: Map<string, number[]>;
}

declare module "../../core/workspace" {
  interface Workspace extends AiAgentsData {}
}

export const state: AreaState<AiAgentsData> = {
  createSample: ({ isNew }) => ({
    aiAgents: isNew ? [] : createAiAgents(),
    internalAgents: createInternalAgents(isNew),
    aiResponses: new Map(),
    aiTestChats: new Map(),
    avatarGenerations: new Map(),
  }),
  // A sign-up creates the first AI agent.
  populate(workspace) {
    if (workspace.options.isNew) addAiAgent(workspace, { name: "AI Agent" });
  },
};
