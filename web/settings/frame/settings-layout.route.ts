import type { RouteHandle } from "@/routing/titles/page-titles";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { SettingsLayout as default } from "./SettingsLayout";

export const handle: RouteHandle = { pageTitle: { title: "Settings", description: "Set up your workspace." } };
