import { safeLink } from "@/foundation/links/safe-link";
import { BASENAME } from "@/foundation/links/strip-basename";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "../ai-agents/agents/get-ai-agent-paths";
import type { AnswerSource } from "./knowledge.types";
import { KnowledgeSourceTab } from "./knowledge-hub";

/** The page that lists an AI agent's sources, or the Copilot's without an agent. */
export const getKnowledgeRootPath = (agentId?: string): string =>
  agentId ? getAiAgentPaths().agent(agentId, AiAgentTab.knowledge.path) : getAiAgentPaths().copilotKnowledge;

export const withSourceTab = (path: string, tab: KnowledgeSourceTab): string =>
  tab === KnowledgeSourceTab.ALL ? path : `${path}?source=${tab}`;

/** Where a list of sources is. Without an agent it is the fallback, or else the Copilot's list. */
export const getKnowledgeSourcesPath = (tab: KnowledgeSourceTab, agentId?: string, fallback?: string): string =>
  !agentId && fallback ? fallback : withSourceTab(getKnowledgeRootPath(agentId), tab);

const getPreviewUrl = (agentId: string | undefined, ...segments: string[]) =>
  [BASENAME + getKnowledgeRootPath(agentId), ...segments].join("/");

/*
 * URLs of sources in the knowledge of an AI agent, or of the Copilot without one, for links that leave the current page.
 */

export const getKnowledgeFilePreviewAppPath = (sourceId: string, documentId: string, agentId?: string): string =>
  getPreviewUrl(agentId, "files", sourceId, documentId);
export const getKnowledgeWebsitePreviewAppPath = (sourceId: string, documentId: string, agentId?: string): string =>
  getPreviewUrl(agentId, "websites", sourceId, documentId);
export const getKnowledgeArticlePreviewAppPath = (sourceId: string, agentId?: string): string =>
  getPreviewUrl(agentId, "articles", sourceId);

/** The URL at which a source of an answer can be looked up; null if there is none. */
export function getAnswerSourceUrl({ type, url, sourceId, documentId }: AnswerSource, agentId?: string): string | null {
  // A web page that the Copilot used can be passed on to the customer, so it opens itself.
  const link = type === "web" || (type === "webpage" && !agentId) ? safeLink(url) : null;
  if (link || !sourceId) return link;
  if (type === "article") return getKnowledgeArticlePreviewAppPath(sourceId, agentId);
  // The Copilot has no questions and answers.
  if (type === "question_answer") return agentId ? getPreviewUrl(agentId, "faq", sourceId) : null;
  if (!documentId) return null;
  if (type === "file") return getKnowledgeFilePreviewAppPath(sourceId, documentId, agentId);
  return type === "webpage" ? getKnowledgeWebsitePreviewAppPath(sourceId, documentId, agentId) : null;
}
