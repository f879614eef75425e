/*
 * Gives the Copilot pages one shared frame and header, with the matched child route filling the
 * outlet and a re-exported boundary for route errors.
 */
import { Outlet } from "react-router";
import { PageHeader } from "@/design-system/page/Page";
import { AgentPageContent, AgentPageFrame } from "./AgentPageFrame";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function CopilotLayout() {
  return (
    <AgentPageFrame header={<PageHeader title="Copilot" />}>
      <AgentPageContent>
        <Outlet />
      </AgentPageContent>
    </AgentPageFrame>
  );
}
