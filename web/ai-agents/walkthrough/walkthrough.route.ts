/*
 * Gathers what the router needs for the walkthrough page: its component, error boundary, title and
 * description.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { AiAgentWalkthrough as default } from "./AiAgentWalkthrough";

export const handle: RouteHandle = {
  pageTitle: { title: "Walkthrough | AI Agents", description: "See what an AI Agent can do for your customers." },
};
