/*
 * Offers the AI agents, their pages and a few related screens to the command palette. One memoized
 * list is built from the agents, the shared team entries and two fixed entries, and
 * useMatchingEntries then searches that list by keyword. Permissions decide whether agents and the
 * Mirrowes entry get in, and the place of team management decides whether the team entries are
 * listed here. While the query is a word such as "go to", the source gives nothing.
 */
import { useMemo } from "react";
import { getAgentTabs } from "@/ai-agents/navigation/use-agent-tabs";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { useCachedEntities } from "@/foundation/query/hooks";
import { Bot } from "@/icons/lib/Bot";
import { Copilot } from "@/icons/lib/Copilot";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { sortAiAgentsByAge } from "@/services/ai-agents/agents/oldest-ai-agent";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";
import { useTeamEntries } from "./use-team-entries";

const SECTION = "AI Agents";

/**
 * The agent's own entry and its page entries come back apart, so that the caller can list the
 * agents ahead of all pages. An agent "Nova" with a page "Skills" gives that page the keywords
 * "Skills", "Nova Skills" and "AI Agents Skills", so naming the agent or the section also finds
 * it.
 */
function toEntries({ id, name }: AiAgent): { agent: NavigationEntry; pages: NavigationEntry[] } {
  const { agent: getPath } = getAiAgentPaths();
  return {
    agent: {
      id: `ai-agent-${id}`,
      name,
      description: SECTION,
      icon: Bot,
      to: getPath(id, AiAgentTab.launchGuide.path),
      keywords: [name, `${SECTION} ${name}`],
    },
    pages: getAgentTabs(false).map(({ label, path }) => ({
      id: `ai-agent-${id}-${path}`,
      name: label,
      description: joinBreadcrumb([SECTION, name]),
      icon: Bot,
      to: getPath(id, path),
      keywords: [label, `${name} ${label}`, `${SECTION} ${label}`],
    })),
  };
}

/** Each AI agent with its pages, oldest first, then the Copilot's knowledge and the bots of the hosted builder. */
export function useAiAgentEntries(): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const isMember = can(Permission.MessagingModuleMembership);
  const canManageMirrowes = can(Permission.ManageMirrowes);
  const { data: ids } = aiAgentsQuery.useQuery({ enabled: isMember });
  // Without the membership the ids are withheld too, not just the query disabled, so ids that are
  // already loaded bring no agents in.
  const agents = useCachedEntities<AiAgent>(isMember ? ids : undefined, aiAgentsKeys.getAgent);
  const teamEntries = useTeamEntries();
  return useMemo(() => {
    const entries = sortAiAgentsByAge(agents).map(toEntries);
    const copilot: NavigationEntry = {
      id: "copilot",
      name: "Copilot",
      description: SECTION,
      icon: Copilot,
      to: getAiAgentPaths().copilotKnowledge,
      keywords: ["Copilot", "Copilot knowledge"],
    };
    const mirrowes: NavigationEntry = {
      id: "mirrowes",
      name: "Mirrowes",
      description: SECTION,
      icon: Bot,
      to: "/team/mirrowes",
      keywords: ["Mirrowes", "Bots"],
    };
    // The order counts: Fuse puts entries of equal score in list order, so an agent precedes a
    // page that matches equally well.
    return [
      ...entries.map(({ agent }) => agent),
      ...entries.flatMap(({ pages }) => pages),
      copilot,
      ...(isTeamManagementInSettings() ? [] : teamEntries),
      ...(canManageMirrowes ? [mirrowes] : []),
    ];
  }, [agents, teamEntries, canManageMirrowes]);
}

export const useAiAgentsSource = (query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] =>
  useMatchingEntries(useAiAgentEntries(), query, { isEnabled: !isGoToCommandActive });
