import type { RouteObject } from "react-router";
import { index, layout, route } from "@/routing/route-table";

/** Below `/settings`. In the editors' routes, the id `new` stands for a new rule. */
export const chatRoutingRoutes: RouteObject[] = [
  route("routing/chat-routing", () => import("./chat-routing.route"), [
    index(() => import("./website/legacy-rules.route")),
    route("rules/:id", () => import("./website/legacy-editor.route")),
    layout(
      () => import("./channels-view.route"),
      [
        route("website-widget", () => import("./website/rules.route")),
        route("website-widget/:id", () => import("./website/editor.route")),
        route(":channel", () => import("./messaging/rules.route")),
        route(":channel/:id", () => import("./messaging/editor.route")),
      ],
    ),
  ]),
];
