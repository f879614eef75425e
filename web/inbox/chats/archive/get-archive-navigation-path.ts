import { AppPaths } from "@/foundation/paths/location-paths";

/** The last 30 days. Spelled out, so that the navigation doesn't load the archive's filter code. */
export const defaultArchiveQuery = "date_range=last_30_days";

/** Where the "Archive" item leads: the remembered path, with the default range unless it has a query of its own. */
export function getArchiveNavigationPath(path: string = AppPaths.chats.archive): string {
  return path.includes("?") ? path : `${path}?${defaultArchiveQuery}`;
}
