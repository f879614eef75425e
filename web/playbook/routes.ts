import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/** The playbook routes. */
export const playbookRoutes: RouteObject[] = [
  route("playbook", () => import("./creator/playbook-layout.route"), [
    index(() => import("./list/playbook.route")),
    route("generate", () => import("./builder/skill-builder.route")),
    route("create", () => import("./starter/create-skill-redirect.route")),
    route("templates", () => import("./creator/templates-redirect.route")),
    route("native/:id", () => import("./creator/native-creator-redirect.route")),
    route(":id/*", () => import("./creator/creator.route")),
  ]),
  route("automations/workflows/*", () => import("./creator/legacy-workflows-redirect.route")),
];
