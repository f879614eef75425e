import type { RouteHandle } from "@/routing/titles/page-titles";
import { featuresQuery } from "@/services/flags/features.list";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { SettingsLayout as default } from "./SettingsLayout";

export const handle: RouteHandle = { pageTitle: { title: "Settings", description: "Set up your workspace." } };

/** Loads what decides on the navigation's entries, which would otherwise move in front of the user. */
export async function loader() {
  await featuresQuery.prefetch();
  return null;
}

export const shouldRevalidate = () => false;
