/*
 * Works out which tabs an agent has and which of them the current address belongs to. Flags and
 * the launch guide limit the tabs shown, while the path lookup uses a fixed list with the flagged
 * tabs switched on.
 */
import { matchPath } from "react-router";
import { type AiAgentTab, buildAiAgentTabs } from "@/foundation/paths/ai-agent-tabs";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

const ALL_TABS = buildAiAgentTabs({ isExploreEnabled: true, isPlaygroundEnabled: true, isSalesEnabled: true });

/** The tab that a path belongs to, whether it is shown or not. */
export const findAgentTab = (pathname: string): AiAgentTab | undefined =>
  ALL_TABS.find(({ path }) => matchPath(`${getAiAgentPaths().agent(":agentId", path)}/*`, pathname));

/**
 * Reads the flags directly and not through a hook, so it can be called outside of rendering too.
 */
export const getAgentTabs = (shouldShowLaunchGuide: boolean): AiAgentTab[] => {
  const { isEnabled } = environmentFlags();
  return buildAiAgentTabs({
    isExploreEnabled: isEnabled(EnvironmentFlag.ExploreAiAgents),
    isPlaygroundEnabled: isEnabled(EnvironmentFlag.AiAgentPlayground),
    isSalesEnabled: isEnabled(EnvironmentFlag.AiAgentsSalesSection),
    shouldShowLaunchGuide,
  });
};

/** The tabs of an agent, and the one that is open or opening if its pages are. */
export function useAgentTabs(agentId: string): { tabs: AiAgentTab[]; currentTab: AiAgentTab | undefined } {
  const pathname = usePendingPathname();
  const { shouldShow } = useLaunchGuideVisibility(agentId);
  // The agent's own id is matched here, since findAgentTab accepts any id. For agent B, a page of
  // agent A gives no currentTab.
  const isOpen = matchPath(`${getAiAgentPaths().agent(agentId)}/*`, pathname) !== null;
  return { tabs: getAgentTabs(shouldShow), currentTab: isOpen ? findAgentTab(pathname) : undefined };
}
