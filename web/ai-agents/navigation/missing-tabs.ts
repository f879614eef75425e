import { AiAgentTab, type AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";

/** These tabs have no route yet, so nothing leads to them. Remove a tab here when its route is added. */
const MISSING_TABS: readonly AiAgentTabId[] = [
  AiAgentTab.explore.id,
  AiAgentTab.launchGuide.id,
  AiAgentTab.overview.id,
  AiAgentTab.profile.id,
  AiAgentTab.sales.id,
  AiAgentTab.skills.id,
  AiAgentTab.knowledge.id,
  AiAgentTab.playground.id,
];

export const hasScreen = ({ id }: AiAgentTab): boolean => !MISSING_TABS.includes(id);
