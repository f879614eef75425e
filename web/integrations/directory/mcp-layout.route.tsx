/*
 * Puts the "MCP server" page frame around a nested route and reports the section as opened once
 * per mount.
 */
import { Outlet } from "react-router";
import { Page } from "@/design-system/page/Page";
import { useTrackIntegrationsSectionOpened } from "../use-track-integrations-analytics";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function McpLayout() {
  useTrackIntegrationsSectionOpened("mcp");
  return (
    <Page title="MCP server" width="form-lg">
      <Outlet />
    </Page>
  );
}
