import { matchPath } from "react-router";
import type { AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "@/services/ai-agents/get-ai-agent-paths";
import { findAgentTab } from "../navigation/use-agent-tabs";

/** What a navigation inside an agent's pages is about to open. */
export type PendingAgentNavigation = { kind: "agent-tab"; tab: AiAgentTabId } | { kind: "knowledge-source" };

const isSourcePath = (path: string) =>
  matchPath(`${getAiAgentPaths().agent(":agentId", "knowledge")}/:type/:sourceId/*`, path) !== null;

const readAgentId = (path: string) =>
  matchPath({ path: getAiAgentPaths().agent(":agentId"), end: false }, path)?.params.agentId;

/** Null where the current page stays on screen, such as behind a source that closes. */
export function describePendingNavigation(current: string, pending: string): PendingAgentNavigation | null {
  if (current === pending) return null;
  if (isSourcePath(pending)) return { kind: "knowledge-source" };
  const tab = findAgentTab(pending);
  const isOpen = tab === findAgentTab(current) && readAgentId(pending) === readAgentId(current);
  return tab && !isOpen ? { kind: "agent-tab", tab: tab.id } : null;
}
