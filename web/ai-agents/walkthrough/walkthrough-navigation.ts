import { createContext, useContext } from "react";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";

/** The ids are also the query parameters that select a section's tab. */
export const WalkthroughSectionId = {
  UseCases: "use-cases",
  Knowledge: "knowledge",
  Skills: "skills",
  ChatHandling: "chat-handling",
  Launch: "launch",
} as const;
export type WalkthroughSectionId = (typeof WalkthroughSectionId)[keyof typeof WalkthroughSectionId];

/** A tab of the page, which other sections can lead to. */
export interface WalkthroughTarget {
  sectionId: WalkthroughSectionId;
  tabId: string;
}

/** Each request has an id of its own, so that the same tab can be requested twice. */
export interface WalkthroughRequest extends WalkthroughTarget {
  requestId: number;
}

interface WalkthroughNavigation {
  request: WalkthroughRequest | null;
  /** Selects the tab and scrolls to it. Undefined where the page has no other sections. */
  navigateTo?: (target: WalkthroughTarget) => void;
  reportInteraction: (sectionId: WalkthroughSectionId, tabId?: string) => void;
}

export const WalkthroughContext = createContext<WalkthroughNavigation>({
  request: null,
  reportInteraction: () => undefined,
});

export const useWalkthroughNavigation = (): WalkthroughNavigation => useContext(WalkthroughContext);

/** The path that leads back to a tab of the page. */
export const getWalkthroughReturnPath = (agentId: string, { sectionId, tabId }: WalkthroughTarget): string =>
  `${getAiAgentPaths().agent(agentId, AiAgentTab.explore.path)}?${sectionId}=${tabId}#${sectionId}`;
