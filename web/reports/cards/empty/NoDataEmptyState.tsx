/*
 * Chooses what to show where a chart has no data. Applied filters are taken as the first
 * explanation, and the answer is to clear them. Without filters, the variant decides the text and
 * the action, and one variant first asks whether the chat widget is installed.
 */
import { ReportFilled } from "@/icons/lib/ReportFilled";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getRevenueMarketplaceLink } from "@/services/store-orders/store-links";
import { useAppliedFilters } from "../../filters/applied-filters";
import type { ReportName } from "../../report-names";
import {
  CONNECT_CHANNELS_ACTION,
  EMPTY_STATE_VARIANTS,
  type EmptyStateAction,
  type NoDataEmptyStateVariant,
} from "./empty-state-variants";
import { EmptyStateActionButton, ReportEmptyState, trackEmptyStateAction } from "./ReportEmptyState";

interface NoDataEmptyStateProps {
  variant: NoDataEmptyStateVariant;
  reportName: ReportName;
  /**
   * Hides the button for clearing filters as well as the variant's action.
   */
  hideAction?: boolean;
}

function VariantAction({ variant, reportName }: NoDataEmptyStateProps) {
  const hasLegacyProducts = usePermission(Permission.AccessToLegacyProducts);
  // Access to legacy products replaces the action of one variant. A variant without an action
  // renders nothing here.
  const action: EmptyStateAction | undefined =
    variant === "salesPlatform" && hasLegacyProducts
      ? { label: "Connect sales platform", name: "connect_sales_platform", to: getRevenueMarketplaceLink() }
      : EMPTY_STATE_VARIANTS[variant].action;
  return action && <EmptyStateActionButton {...{ action, reportName }} />;
}

/** There are visitors to see only once the chat widget is on a website. */
function WidgetAction(props: NoDataEmptyStateProps) {
  const { isWidgetInstalled, isLoading } = useChatWidgetStatus();
  if (isWidgetInstalled) return <VariantAction {...props} />;
  // Until the status is known no button shows, so that readers with a widget do not briefly see
  // the offer to connect channels.
  return !isLoading && <EmptyStateActionButton action={CONNECT_CHANNELS_ACTION} reportName={props.reportName} />;
}

/** Takes the place of a chart without data, and offers what would produce some. */
export function NoDataEmptyState({ variant, reportName, hideAction = false }: NoDataEmptyStateProps) {
  const { hasFiltersApplied, clearFilters } = useAppliedFilters();
  function clear() {
    trackEmptyStateAction(reportName, "clear_filters");
    clearFilters();
  }
  // With filters applied, `variant` plays no part, and the default text of `ReportEmptyState` is
  // used.
  if (hasFiltersApplied) return <ReportEmptyState onClearFilters={hideAction ? undefined : clear} />;

  // Choosing a component, not a hook, keeps the widget status from being read for the other
  // variants.
  const Action = variant === "totalCases" ? WidgetAction : VariantAction;
  const { title = "Nothing to report in this period", description } = EMPTY_STATE_VARIANTS[variant];
  return (
    <ReportEmptyState
      {...{ title, description }}
      icon={ReportFilled}
      action={!hideAction && <Action {...{ variant, reportName }} />}
    />
  );
}
