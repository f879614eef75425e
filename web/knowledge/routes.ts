import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The sources of a knowledge page. Both pages have these routes, so each needs ids of its own. */
const createSourceRoutes = (page: "agent" | "copilot"): RouteConfigEntry[] => {
  const add = (path: string, file: string) =>
    route(path, `knowledge/source/${file}.route.tsx`, { id: `${page}-${file.replace(/.*\//, "")}` });
  return [
    add("files/:id", "file/file"),
    add("files/:id/:documentId", "file/file-document"),
    add("websites/:id", "website/website"),
    add("websites/:id/:documentId", "website/website-document"),
    add("articles/new", "article/new-article"),
    add("articles/:id", "article/article"),
  ];
};

/** The Copilot's knowledge, below `copilot`. File paths are relative to `web/`. */
export const copilotKnowledgeRoutes: RouteConfigEntry[] = [
  index("knowledge/copilot-list/copilot-knowledge-redirect.route.tsx"),
  route("knowledge", "knowledge/list/knowledge-layout.route.tsx", { id: "copilot-knowledge" }, [
    index("knowledge/copilot-list/copilot-knowledge.route.tsx"),
    ...createSourceRoutes("copilot"),
  ]),
];

/** The knowledge of one AI agent and the gaps in it, below `:agentId`. */
export const agentKnowledgeRoutes: RouteConfigEntry[] = [
  route("knowledge", "knowledge/list/knowledge-layout.route.tsx", { id: "agent-knowledge" }, [
    index("knowledge/list/knowledge.route.tsx"),
    ...createSourceRoutes("agent"),
    route("faq/new", "knowledge/source/question-answer/new-question-answer.route.tsx"),
    route("faq/:id", "knowledge/source/question-answer/question-answer.route.tsx"),
  ]),
  route("knowledge-gaps", "ai-agents/knowledge-gaps/knowledge-gaps-layout.route.tsx", [
    index("knowledge/gaps/needs-answer.route.ts"),
    route("answered", "knowledge/gaps/answered.route.ts"),
    route("skipped", "knowledge/gaps/skipped.route.ts"),
  ]),
];
