import { index, layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

const HERE = "channels/routing";

/** Below `/settings`. In the editors' routes, the id `new` stands for a new rule. */
export const chatRoutingRoutes: RouteConfigEntry[] = [
  route("routing/chat-routing", `${HERE}/chat-routing.route.tsx`, [
    index(`${HERE}/website/legacy-rules.route.tsx`),
    route("rules/:id", `${HERE}/website/legacy-editor.route.tsx`),
    layout(`${HERE}/channels-view.route.tsx`, [
      route("website-widget", `${HERE}/website/rules.route.tsx`),
      route("website-widget/:id", `${HERE}/website/editor.route.tsx`),
      route(":channel", `${HERE}/messaging/rules.route.tsx`),
      route(":channel/:id", `${HERE}/messaging/editor.route.tsx`),
    ]),
  ]),
];
