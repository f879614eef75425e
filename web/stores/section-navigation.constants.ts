import { AppPaths } from "@/foundation/paths/location-paths";

/** The top-level sections that remember the page last open in them. */
export const SECTION_PATHS = {
  inbox: AppPaths.inbox.base,
  reports: AppPaths.reports.base,
  settings: AppPaths.settings.base,
  customers: AppPaths.customers.base,
  team: AppPaths.team.base,
} as const;
export type NavigationSection = keyof typeof SECTION_PATHS;
