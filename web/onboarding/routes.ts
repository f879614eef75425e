import { layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The set-up wizard and the checklist. File paths are relative to `web/`. */
export const onboardingRoutes: RouteConfigEntry[] = [
  route("onboarding", "onboarding/onboarding-index.route.ts"),
  route("onboarding/setup", "onboarding/setup/setup.route.tsx"),
  layout("onboarding/checklist/onboarding-list-layout.route.tsx", [
    route("onboarding/list", "onboarding/checklist/checklist.route.tsx"),
  ]),
];
