import type { RouteHandle } from "@/routing/titles/page-titles";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { TeamSectionLayout as default } from "./TeamSectionLayout";

export const handle: RouteHandle = {
  pageTitle: { title: "AI Agents", description: "Set up the AI agents that answer your customers." },
};
