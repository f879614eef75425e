import type { RouteConfigEntry } from "@react-router/dev/routes";

/** The set-up wizard and the checklist. File paths are relative to `web/`. */
export const onboardingRoutes: RouteConfigEntry[] = [];
