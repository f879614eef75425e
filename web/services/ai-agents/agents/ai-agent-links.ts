/*
 * Builds the paths of an agent's pages. The base paths are looked up at each call, not when the
 * module loads, so they follow the environment flags of that moment.
 */
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "./get-ai-agent-paths";

const pathOf = (tab: AiAgentTab) => (agentId: string) => getAiAgentPaths().agent(agentId, tab.path);

export const getAiAgentProfilePath = pathOf(AiAgentTab.profile);
export const getAiAgentOverviewPath = pathOf(AiAgentTab.overview);
export const getAiAgentSkillsPath = pathOf(AiAgentTab.skills);
export const getAiAgentPlaygroundPath = pathOf(AiAgentTab.playground);

/**
 * The first tab has no segment of its own: "needs-answer" gives "knowledge-gaps", "skipped" gives
 * "knowledge-gaps/skipped".
 */
export type KnowledgeGapsTab = "needs-answer" | "answered" | "skipped";

/** The questions that an agent couldn't answer. */
export const getKnowledgeGapsPath = (agentId: string, tab: KnowledgeGapsTab) =>
  getAiAgentPaths().agent(agentId, tab === "needs-answer" ? "knowledge-gaps" : `knowledge-gaps/${tab}`);
