import { index, layout, prefix, type RouteConfigEntry, route } from "@react-router/dev/routes";

interface BorrowedRoutes {
  /** The knowledge screens, below `copilot` and below `:agentId`. */
  knowledge: { copilot: RouteConfigEntry[]; agent: RouteConfigEntry[] };
  /** The steps that connect a website, below an agent's `sales/website`. */
  websiteFlow: RouteConfigEntry[];
}

/** The AI agents section, with other features' screens in its frame. File paths are relative to `web/`. */
export const createAiAgentsRoutes = ({ knowledge, websiteFlow }: BorrowedRoutes): RouteConfigEntry[] => [
  layout("ai-agents/navigation/section-layout.route.ts", [
    ...prefix("ai-agents", [
      index("ai-agents/navigation/ai-agents-index.route.tsx"),
      route("playground", "ai-agents/navigation/playground-redirect.route.ts"),
      route("copilot", "ai-agents/agent-page/copilot-layout.route.tsx", knowledge.copilot),
      route(":agentId", "ai-agents/agent-page/agent-layout.route.tsx", [
        index("ai-agents/agent-page/agent-index.route.ts"),
        // One line for each tab, in the order of `AiAgentTab`.
        route("walkthrough", "ai-agents/walkthrough/walkthrough.route.ts"),
        route("launch-guide", "ai-agents/launch-guide/launch-guide.route.tsx"),
        route("overview", "ai-agents/overview/overview.route.tsx"),
        route("profile", "ai-agents/profile/profile.route.tsx"),
        route("sales", "ai-agents/sales/sales.route.tsx"),
        route("sales/website", "ai-agents/sales/website-flow.route.tsx", websiteFlow),
        route("skills", "ai-agents/skills/skills.route.tsx"),
        route("skills/create", "playbook/starter/create-skill-redirect.route.tsx", { id: "create-ai-agent-skill" }),
        route("skills/*", "ai-agents/skills/skills-subpath.route.ts"),
        ...knowledge.agent,
        route("playground", "ai-agents/playground/playground.route.tsx"),
      ]),
    ]),
    route("team/mirrowes", "ai-agents/mirrowes/mirrowes-layout.route.tsx", [
      index("ai-agents/mirrowes/mirrowes.route.tsx"),
      layout("ai-agents/mirrowes/hosted-mirrowes-layout.route.tsx", [
        route("*", "ai-agents/mirrowes/hosted-mirrowe.route.ts"),
      ]),
    ]),
  ]),
  route("team", "ai-agents/navigation/moved-section.route.tsx"),
  route("team/ai-agents/*", "ai-agents/navigation/moved-section.route.tsx", { id: "moved-ai-agents" }),
];
