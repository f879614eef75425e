import type { RouteConfigEntry } from "@react-router/dev/routes";

interface KnowledgeRoutes {
  /** Below `copilot`. */
  copilot: RouteConfigEntry[];
  /** Below `:agentId`. */
  agent: RouteConfigEntry[];
}

/** The AI agents section, with the knowledge screens in its frame. File paths are relative to `web/`. */
export const createAiAgentsRoutes = (_knowledge: KnowledgeRoutes): RouteConfigEntry[] => [];
