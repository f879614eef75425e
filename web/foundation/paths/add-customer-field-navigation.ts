import { safeAppPath } from "../links/safe-app-path";
import { AppPaths } from "./location-paths";

export const FIELD_CATEGORY_PARAM = "category";
export const QUALIFICATION_CATEGORY = "qualification";
export const ADD_QUALIFICATION_FIELD_PATH = `${AppPaths.settings.customerFields}/add?${FIELD_CATEGORY_PARAM}=${QUALIFICATION_CATEGORY}`;

/** The `returnTo` of a navigation state, if it is a path inside the application. */
export function getSafeReturnTo(state: unknown): string | undefined {
  const returnTo = typeof state === "object" && state !== null && "returnTo" in state ? state.returnTo : undefined;
  return (typeof returnTo === "string" && returnTo.startsWith("/") && safeAppPath(returnTo)) || undefined;
}
