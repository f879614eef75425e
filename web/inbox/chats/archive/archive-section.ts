import { createContext, useContext } from "react";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { AppPaths } from "@/foundation/paths/location-paths";
import type { ArchiveView } from "@/services/user-configuration/archive-views";
import { AiResolutionStatus, type ArchiveFilterValues, SaleStatus } from "./filters/archive-filters";

/** One of the lists of closed chats that share the archive's screen. */
export interface ArchiveSection {
  key: "archived" | "solved" | "sold";
  basePath: string;
  header: string;
  tooltipText?: string;
  /** They apply on top of the agent's filters, and have no chips. */
  forcedFilters: Partial<Pick<ArchiveFilterValues, "aiResolutionStatus" | "saleStatus">>;
  isAiAgentSection: boolean;
  /** Finds AI agents' chats by the type of agent instead of by id, which leaves the agent filter free to narrow them. */
  useAgentTypeFilter: boolean;
}

const ARCHIVE: ArchiveSection = {
  key: "archived",
  basePath: AppPaths.chats.archive,
  header: "Archive",
  forcedFilters: {},
  isAiAgentSection: false,
  useAgentTypeFilter: false,
};

const AI_AGENT_SECTIONS: ArchiveSection[] = [
  {
    key: "solved",
    basePath: AppPaths.aiAgents.solved,
    header: "Solved",
    tooltipText: "Chats that your AI Agents solved without help from your team.",
    forcedFilters: { aiResolutionStatus: AiResolutionStatus.RESOLVED },
    isAiAgentSection: true,
    useAgentTypeFilter: true,
  },
  {
    key: "sold",
    basePath: AppPaths.aiAgents.sold,
    header: "Sold",
    tooltipText: "Chats with your AI Agents that led to an order.",
    forcedFilters: { saleStatus: SaleStatus.WITH_SALE },
    isAiAgentSection: true,
    useAgentTypeFilter: true,
  },
];

export const getArchiveSection = (pathname: string): ArchiveSection =>
  AI_AGENT_SECTIONS.find(({ basePath }) => isAtOrBelow(pathname, basePath)) ?? ARCHIVE;

/** The section on screen. Under a saved view it has that view's path and name. */
export interface ArchiveRouteConfig extends ArchiveSection {
  customView?: ArchiveView;
}

export const ArchiveRouteContext = createContext<ArchiveRouteConfig>(ARCHIVE);

export const useArchiveRouteConfig = (): ArchiveRouteConfig => useContext(ArchiveRouteContext);
