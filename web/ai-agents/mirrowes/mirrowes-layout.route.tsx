/*
 * Guards the routes nested in it and gives them their page title. With the `ManageMirrowes`
 * permission the child route renders in the outlet. Without it, the user is sent to the section of
 * the AI agents.
 */
import { Outlet } from "react-router";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Mirrowes", description: "The bots that answer your customers." },
};

/** Lets only those see bots who have a role in the bot product. */
export default function MirrowesLayout() {
  return usePermission(Permission.ManageMirrowes) ? <Outlet /> : <Redirect to={getAiAgentPaths().section} />;
}
