import { BASENAME } from "@/foundation/links/strip-basename";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "../ai-agents/get-ai-agent-paths";
import { KnowledgeSourceTab } from "./knowledge-hub";

/** The page that lists an AI agent's sources, or the Copilot's without an agent. */
export const getKnowledgeRootPath = (agentId?: string): string =>
  agentId ? getAiAgentPaths().agent(agentId, AiAgentTab.knowledge.path) : getAiAgentPaths().copilotKnowledge;

export const withSourceTab = (path: string, tab: KnowledgeSourceTab): string =>
  tab === KnowledgeSourceTab.ALL ? path : `${path}?source=${tab}`;

/** Where a list of sources is. Without an agent it is the fallback, or else the Copilot's list. */
export const getKnowledgeSourcesPath = (tab: KnowledgeSourceTab, agentId?: string, fallback?: string): string =>
  !agentId && fallback ? fallback : withSourceTab(getKnowledgeRootPath(agentId), tab);

const getPreviewUrl = (...segments: string[]) => [BASENAME + getAiAgentPaths().copilotKnowledge, ...segments].join("/");

/*
 * URLs of sources in the Copilot's knowledge, for links that leave the current page.
 */

/** @public */
export const getKnowledgeFilePreviewAppPath = (sourceId: string, documentId: string): string =>
  getPreviewUrl("files", sourceId, documentId);
/** @public */
export const getKnowledgeWebsitePreviewAppPath = (sourceId: string, documentId: string): string =>
  getPreviewUrl("websites", sourceId, documentId);
/** @public */
export const getKnowledgeArticlePreviewAppPath = (sourceId: string): string => getPreviewUrl("articles", sourceId);
