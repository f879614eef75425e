import { index, type RouteConfig, route } from "@react-router/dev/routes";
import { authRoutes } from "./app-shell/auth/routes";
import { campaignsRoutes } from "./campaigns/routes";
import { createCustomersRoutes } from "./customers/routes";
import { inboxRoutes } from "./inbox/routes";
import { reportsRoutes } from "./reports/routes";
import { settingsRoutes } from "./settings/routes";

export default [
  index("routing/landing/landing-decision.route.ts"),
  ...authRoutes,
  ...inboxRoutes,
  ...createCustomersRoutes(campaignsRoutes),
  ...reportsRoutes,
  ...settingsRoutes,
  route("*", "routing/errors/not-found.route.tsx"),
] satisfies RouteConfig;
