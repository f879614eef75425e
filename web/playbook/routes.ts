import type { RouteConfigEntry } from "@react-router/dev/routes";

/** The playbook routes. File paths are relative to `web/`. */
export const playbookRoutes: RouteConfigEntry[] = [];
