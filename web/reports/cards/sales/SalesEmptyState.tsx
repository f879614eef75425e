/*
 * Explains why a sales report is empty and offers the step most likely to help. Applied filters
 * come first, as clearing them may be enough. Otherwise the advice goes from connecting a sales
 * platform, to improving the AI Agent in its own reports, to setting up a campaign, and a button
 * is offered only to users with the matching permission.
 */
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getRevenueMarketplaceLink } from "@/services/store-orders/store-links";
import { useSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { useAppliedFilters } from "../../filters/applied-filters";
import type { ReportName } from "../../report-names";
import type { EmptyStateAction } from "../empty/empty-state-variants";
import { EmptyStateActionButton, ReportEmptyState, trackEmptyStateAction } from "../empty/ReportEmptyState";

/**
 * The hooks all run before the first return, because React needs the same hooks in the same order
 * at each render. Add new ones above the loading check.
 */
function useSalesAdvice(isAiAgentReport: boolean): { description?: string; action?: EmptyStateAction } {
  const { hasSalesTracking, isLoading } = useSalesTracking();
  const canManageAiAgents = usePermission(Permission.ManageAiAgents);
  const canManageCampaigns = usePermission(Permission.ManageGreetings);
  const canConfigureWidget = usePermission(Permission.WidgetConfiguration);
  const hasMarketplace = usePermission(Permission.AccessToLegacyProducts);

  // Until the tracking state is known there is no advice, so a user with a connected platform
  // isn't briefly told to connect one.
  if (isLoading) return {};
  if (!hasSalesTracking) {
    // The label and event name stay the same for both destinations; only the path depends on
    // access to the marketplace.
    const action = {
      label: "Connect sales platforms",
      name: "connect_sales_platforms",
      to: hasMarketplace ? getRevenueMarketplaceLink() : SettingsPaths.WEBSITES,
    };
    return {
      description: "Chat with customers and connect sales platforms to see data here.",
      action: canConfigureWidget ? action : undefined,
    };
  }
  // A user who can't manage AI Agents falls through to the campaign advice, even in an AI Agent
  // report.
  if (isAiAgentReport && canManageAiAgents) {
    return {
      description: "Add additional knowledge sources about your products to see data here.",
      action: { label: "Configure AI Agent", name: "configure_ai_agent", to: getAiAgentPaths().section },
    };
  }
  // Without the campaign permission the description still shows, but no button.
  const action = { label: "Set up campaign", name: "set_up_campaign", to: AppPaths.customers.campaignsAll };
  return { description: "Chat with customers to see data here.", action: canManageCampaigns ? action : undefined };
}

export function SalesEmptyState({
  isAiAgentReport = false,
  reportName,
}: {
  isAiAgentReport?: boolean;
  reportName: ReportName;
}) {
  const { hasFiltersApplied, clearFilters } = useAppliedFilters();
  const { description = "", action } = useSalesAdvice(isAiAgentReport);
  // Checked after the advice hook has run, since a hook can't follow a conditional return. The
  // advice is unused in this branch.
  if (hasFiltersApplied) {
    return (
      <ReportEmptyState
        title="No results found"
        description="Refine your selected period or filters to get more results."
        onClearFilters={() => {
          trackEmptyStateAction(reportName, "clear_filters");
          clearFilters();
        }}
      />
    );
  }
  return (
    <ReportEmptyState
      title="No data for this period"
      description={description}
      icon={ShoppingCart}
      action={action && <EmptyStateActionButton {...{ action, reportName }} />}
    />
  );
}
