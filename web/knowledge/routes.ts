/*
 * Declares the route tables for knowledge, which callers mount below the parents named at each
 * export. The Copilot and the agents share the layout and the source routes, and only agents add
 * questions. Pages are given as import functions, so their code isn't loaded with the table.
 */
import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/**
 * These are siblings of the list's index route, so the layout stays mounted when a source opens.
 * `RouteSource` reads the parameter by the name `id`. `articles/new` also fits `articles/:id`, but
 * React Router ranks a fixed segment above a parameter.
 */
const sourceRoutes = [
  route("files/:id", () => import("./source/file/file.route")),
  route("files/:id/:documentId", () => import("./source/file/file-document.route")),
  route("websites/:id", () => import("./source/website/website.route")),
  route("websites/:id/:documentId", () => import("./source/website/website-document.route")),
  route("articles/new", () => import("./source/article/new-article.route")),
  route("articles/:id", () => import("./source/article/article.route")),
];

/** The Copilot's knowledge, below `copilot`. */
export const copilotKnowledgeRoutes: RouteObject[] = [
  index(() => import("./copilot-list/copilot-knowledge-redirect.route")),
  route("knowledge", () => import("./list/knowledge-layout.route"), [
    index(() => import("./copilot-list/copilot-knowledge.route")),
    ...sourceRoutes,
  ]),
];

/** The knowledge of one AI agent, below `:agentId`. */
export const agentKnowledgeRoutes: RouteObject[] = [
  route("knowledge", () => import("./list/knowledge-layout.route"), [
    index(() => import("./list/knowledge.route")),
    ...sourceRoutes,
    route("faq/new", () => import("./source/question-answer/new-question-answer.route")),
    route("faq/:id", () => import("./source/question-answer/question-answer.route")),
  ]),
];

/** What an AI agent couldn't answer, below its `knowledge-gaps`. */
export const knowledgeGapsRoutes: RouteObject[] = [
  index(() => import("./gaps/needs-answer.route")),
  route("answered", () => import("./gaps/answered.route")),
  route("skipped", () => import("./gaps/skipped.route")),
];
