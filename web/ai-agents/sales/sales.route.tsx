/*
 * Serves the Sales page of the agent named in the URL. The loader, wrapped by requireSalesSection,
 * fills the query caches first, so the page finds the agent, its sales settings and its website
 * there. The page then puts the sales content beside a chat preview.
 */
import { useParams } from "react-router";
import { noop } from "@/foundation/async/noop";
import { queryClient } from "@/foundation/query/query-client.instance";
import { ViewOnlyAlert } from "@/knowledge/ViewOnlyAlert";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentQuery, refreshAiAgent } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { salesSkillSettingsQuery } from "@/services/upsell/skill-settings";
import { websiteQuery } from "@/services/websites/website.get";
import { ChatPreviewGrid } from "../skills/ChatPreviewGrid";
import { ChatPreview, ChatPreviewProvider } from "../test-chat/ChatPreview";
import { AiAgentSales } from "./AiAgentSales";
import styles from "./Sales.module.css";
import { requireSalesSection } from "./sales-paths";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Sales | AI Agents", description: "Have an AI Agent recommend your products." },
};

export const loader = requireSalesSection(async (agentId) => {
  // Must be read before the ensure call below, which fills this cache and would make a first visit
  // look like a repeated one.
  const isVisited = aiAgentQuery.read(agentId) !== undefined;
  const ids = await aiAgentsQuery.ensure();
  // The page around this one leads away from an unknown agent.
  if (!ids.includes(agentId)) return;
  // These two don't depend on each other, so they load together. The website has to wait, as its
  // id comes from the agent.
  const [{ website_uuid: websiteUuid }] = await Promise.all([
    aiAgentQuery.ensure(agentId),
    salesSkillSettingsQuery.ensure(agentId),
  ]);
  // A website that fails to load is ignored, so the page still opens.
  if (websiteUuid) await queryClient().fetchQuery(websiteQuery(websiteUuid)).catch(noop);
  // No push tells of a colleague's changes.
  if (isVisited) void refreshAiAgent(agentId);
});

export default function SalesPage() {
  // Also serves as the key of AiAgentSales: going from one agent to another remounts it, so no
  // local state carries over.
  const { agentId } = useParams();
  return (
    <ChatPreviewGrid
      mobileSectionLabel="Sales"
      preview={
        <ChatPreviewProvider>
          <ChatPreview />
        </ChatPreviewProvider>
      }
    >
      <ViewOnlyAlert className={styles.notice} />
      <AiAgentSales key={agentId} />
    </ChatPreviewGrid>
  );
}
