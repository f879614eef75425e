import type { RouteObject } from "react-router";
import { index, layout, route } from "@/routing/route-table";

/**
 * Passed in by whoever builds the table. `copilot` and `gaps` become children of their own
 * layouts, but `agent` is spread among the tabs directly below `:agentId`, so its paths must not
 * clash with theirs and it can't bring an index route of its own.
 */
interface BorrowedRoutes {
  /** The knowledge screens, below `copilot`, `:agentId` and `:agentId/knowledge-gaps`. */
  knowledge: { copilot: RouteObject[]; agent: RouteObject[]; gaps: RouteObject[] };
  /** The steps that connect a website, below an agent's `sales/website`. */
  websiteFlow: RouteObject[];
}

/** The AI agents section, with other features' screens in its frame. */
export const createAiAgentsRoutes = ({ knowledge, websiteFlow }: BorrowedRoutes): RouteObject[] => [
  layout(
    () => import("./navigation/section-layout.route"),
    [
      {
        path: "ai-agents",
        children: [
          index(() => import("./navigation/ai-agents-index.route")),
          route("playground", () => import("./navigation/playground-redirect.route")),
          route("copilot", () => import("./agent-page/copilot-layout.route"), knowledge.copilot),
          route(":agentId", () => import("./agent-page/agent-layout.route"), [
            index(() => import("./agent-page/agent-index.route")),
            // One line for each tab, in the order of `AiAgentTab`.
            route("walkthrough", () => import("./walkthrough/walkthrough.route")),
            route("launch-guide", () => import("./launch-guide/launch-guide.route")),
            route("overview", () => import("./overview/overview.route")),
            route("profile", () => import("./profile/profile.route")),
            route("sales", () => import("./sales/sales.route")),
            route("sales/website", () => import("./sales/website-flow.route"), websiteFlow),
            route("skills", () => import("./skills/skills.route")),
            route("skills/create", () => import("@/playbook/starter/create-skill-redirect.route")),
            route("skills/*", () => import("./skills/skills-subpath.route")),
            ...knowledge.agent,
            route("knowledge-gaps", () => import("./knowledge-gaps/knowledge-gaps-layout.route"), knowledge.gaps),
            route("playground", () => import("./playground/playground.route")),
          ]),
        ],
      },
      route("team/mirrowes", () => import("./mirrowes/mirrowes-layout.route"), [
        index(() => import("./mirrowes/mirrowes.route")),
        layout(
          () => import("./mirrowes/hosted-mirrowes-layout.route"),
          [route("*", () => import("./mirrowes/hosted-mirrowe.route"))],
        ),
      ]),
    ],
  ),
  route("team", () => import("./navigation/moved-section.route")),
  route("team/ai-agents/*", () => import("./navigation/moved-section.route")),
];
