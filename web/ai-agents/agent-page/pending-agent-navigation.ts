/*
 * Compares the current path with a pending one and names the kind of page about to open, or gives
 * null when nothing new would. Source and gaps paths are tested before tabs, so the more specific
 * page decides the result.
 */
import { matchPath } from "react-router";
import type { AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { findAgentTab } from "../navigation/use-agent-tabs";

/** What a navigation inside an agent's pages is about to open. */
export type PendingAgentNavigation =
  { kind: "agent-tab"; tab: AiAgentTabId } | { kind: "knowledge-source" | "knowledge-gaps" };

const isSourcePath = (path: string) =>
  matchPath(`${getAiAgentPaths().agent(":agentId", "knowledge")}/:type/:sourceId/*`, path) !== null;

const isGapsPath = (path: string) =>
  matchPath(`${getAiAgentPaths().agent(":agentId", "knowledge-gaps")}/*`, path) !== null;

/**
 * `end: false` lets the pattern match a prefix, so the id is found on an agent's deeper pages too.
 */
const readAgentId = (path: string) =>
  matchPath({ path: getAiAgentPaths().agent(":agentId"), end: false }, path)?.params.agentId;

/** Null where the current page stays on screen, such as behind a source that closes. */
export function describePendingNavigation(current: string, pending: string): PendingAgentNavigation | null {
  if (current === pending) return null;
  if (isSourcePath(pending)) return { kind: "knowledge-source" };
  if (isGapsPath(pending)) return isGapsPath(current) ? null : { kind: "knowledge-gaps" };
  const tab = findAgentTab(pending);
  // The same tab of another agent counts as a new page, so tab and agent id must both match.
  const isOpen = tab === findAgentTab(current) && readAgentId(pending) === readAgentId(current);
  return tab && !isOpen ? { kind: "agent-tab", tab: tab.id } : null;
}
