/** The pages of an AI agent. The id names a tab in records of what the user has seen, the path is its URL segment. */
export const AiAgentTab = {
  explore: { id: "explore", label: "Walkthrough", path: "walkthrough" },
  launchGuide: { id: "launch-guide", label: "Launch guide", path: "launch-guide" },
  overview: { id: "overview", label: "Overview", path: "overview" },
  profile: { id: "agent-profile", label: "Profile", path: "profile" },
  sales: { id: "sales", label: "Sales", path: "sales" },
  skills: { id: "skills", label: "Skills", path: "skills" },
  knowledge: { id: "knowledge", label: "Knowledge", path: "knowledge" },
  playground: { id: "playground", label: "Playground", path: "playground" },
} as const;
export type AiAgentTab = (typeof AiAgentTab)[keyof typeof AiAgentTab];
export type AiAgentTabId = AiAgentTab["id"];

interface AiAgentTabOptions {
  isExploreEnabled?: boolean;
  isPlaygroundEnabled?: boolean;
  isSalesEnabled?: boolean;
  /** Depends on the agent; false for a list that serves all agents. */
  shouldShowLaunchGuide?: boolean;
}

/** The tabs of an agent, in their order. */
export function buildAiAgentTabs({
  isExploreEnabled = false,
  isPlaygroundEnabled = false,
  isSalesEnabled = false,
  shouldShowLaunchGuide = true,
}: AiAgentTabOptions = {}): AiAgentTab[] {
  return [
    ...(isExploreEnabled ? [AiAgentTab.explore] : []),
    ...(shouldShowLaunchGuide ? [AiAgentTab.launchGuide] : []),
    AiAgentTab.overview,
    AiAgentTab.profile,
    ...(isSalesEnabled ? [AiAgentTab.sales] : []),
    AiAgentTab.skills,
    AiAgentTab.knowledge,
    ...(isPlaygroundEnabled ? [AiAgentTab.playground] : []),
  ];
}

/** The tab that an agent opens on. */
export const getDefaultAiAgentTabPath = ({ shouldShowLaunchGuide = true } = {}) =>
  (shouldShowLaunchGuide ? AiAgentTab.launchGuide : AiAgentTab.overview).path;
