import { index, type RouteConfig } from "@react-router/dev/routes";
import { authRoutes } from "./app-shell/auth/routes";
import { inboxRoutes } from "./inbox/routes";

export default [
  index("routing/landing/landing-decision.route.ts"),
  ...authRoutes,
  ...inboxRoutes,
] satisfies RouteConfig;
