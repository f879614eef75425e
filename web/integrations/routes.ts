import type { RouteConfigEntry } from "@react-router/dev/routes";

/** The pages of installed applications. File paths are relative to `web/`. */
export const applicationRoutes: RouteConfigEntry[] = [];

/** The integrations directory and the API access, below `/settings`. */
export const integrationsSettingsRoutes: RouteConfigEntry[] = [];
