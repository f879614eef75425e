import type { RouteObject } from "react-router";
import { layout, route } from "@/routing/route-table";

/** The set-up wizard and the checklist. */
export const onboardingRoutes: RouteObject[] = [
  route("onboarding", () => import("./onboarding-index.route")),
  route("onboarding/setup", () => import("./setup/setup.route")),
  layout(
    () => import("./checklist/onboarding-list-layout.route"),
    [route("onboarding/list", () => import("./checklist/checklist.route"))],
  ),
];
