import { Outlet } from "react-router";
import { PageHeader } from "@/design-system/page/Page";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { AgentPageContent, AgentPageFrame } from "./AgentPageFrame";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Copilot | AI Agents", description: "Choose what the Copilot knows." },
};

export default function CopilotLayout() {
  return (
    <AgentPageFrame header={<PageHeader title="Copilot" />}>
      <AgentPageContent>
        <Outlet />
      </AgentPageContent>
    </AgentPageFrame>
  );
}
