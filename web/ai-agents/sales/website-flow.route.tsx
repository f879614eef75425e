/*
 * Hosts the website flow inside an agent's pages. Access is checked first; then a context gives
 * the flow the agent's own routes, hides its header and assigns a newly created website to the
 * agent by its uuid. The layout and the modals both sit inside that context, so they share these
 * settings.
 */
import { useParams } from "react-router";
import { ChannelAccessDenied } from "@/channels/frame/ChannelAccessDenied";
import { WebsiteFlowContext } from "@/channels/websites/flow/website-flow-context";
import { WebsitesModals } from "@/channels/websites/WebsitesModals";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { Permission } from "@/services/permissions/permissions";
import { useAssignWebsiteToAgent } from "@/services/upsell/use-assign-website-to-agent";
import { AgentWebsiteAssignLayout } from "./AgentWebsiteAssignLayout";
import { getAgentWebsiteRoutes, requireSalesSection } from "./sales-paths";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * Called once when the module loads; the result serves as this route's loader.
 */
export const loader = requireSalesSection();

/** Adds a store and its chat widget without leaving the agent. */
export default function AgentWebsiteFlowLayout() {
  const { agentId = "" } = useParams();
  const canManage = useCanManageAiAgents();
  const { assignWebsite } = useAssignWebsiteToAgent(agentId);
  const routes = getAgentWebsiteRoutes(agentId);
  // Comes after the hooks, which have to run in the same order on each render. A viewer who can't
  // manage agents is sent to the websites route, while a missing application permission is
  // answered below with a denial in place.
  if (!canManage) return <Redirect to={routes.WEBSITES} />;
  return (
    <RestrictAccess
      featurePermission={Permission.ManageQuintaroApplications}
      featureDeniedFallback={<ChannelAccessDenied analyticsChannel="website_widget" />}
    >
      <WebsiteFlowContext value={{ routes, showHeader: false, onWebsiteCreated: ({ uuid }) => assignWebsite(uuid) }}>
        <AgentWebsiteAssignLayout />
        <WebsitesModals />
      </WebsiteFlowContext>
    </RestrictAccess>
  );
}
