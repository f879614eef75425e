import type { RouteConfigEntry } from "@react-router/dev/routes";

/** The Copilot's knowledge, below `copilot`. File paths are relative to `web/`. */
export const copilotKnowledgeRoutes: RouteConfigEntry[] = [];

/** The knowledge of one AI agent, below `:agentId`. */
export const agentKnowledgeRoutes: RouteConfigEntry[] = [];
