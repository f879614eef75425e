import { AiAgentTab, type AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";

type Screen = AiAgentTabId | "copilot";

/** These pages have no route yet, so nothing leads to them. Remove a page here when its route is added. */
const MISSING_SCREENS: readonly Screen[] = [AiAgentTab.explore.id];

export const hasScreen = (screen: Screen): boolean => !MISSING_SCREENS.includes(screen);
