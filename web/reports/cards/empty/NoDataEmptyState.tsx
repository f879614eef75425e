import { ReportFilled } from "@/icons/lib/ReportFilled";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { getRevenueMarketplaceLink } from "@/services/store-orders/store-links";
import { useAppliedFilters } from "../../filters/applied-filters";
import type { ReportName } from "../../report-names";
import { EMPTY_STATE_VARIANTS, type NoDataEmptyStateVariant } from "./empty-state-variants";
import { EmptyStateActionButton, ReportEmptyState, trackEmptyStateAction } from "./ReportEmptyState";

interface NoDataEmptyStateProps {
  variant: NoDataEmptyStateVariant;
  reportName: ReportName;
  hideAction?: boolean;
}

function VariantAction({ variant, reportName }: NoDataEmptyStateProps) {
  const { hasPermission: hasMarketplace } = usePermissionState(Permission.AccessToLegacyProducts);
  const action =
    variant === "salesPlatform" && hasMarketplace
      ? { label: "Connect sales platform", name: "connect_sales_platform", to: getRevenueMarketplaceLink() }
      : EMPTY_STATE_VARIANTS[variant].action;
  return action && <EmptyStateActionButton {...{ action, reportName }} />;
}

/** Takes the place of a chart without data, and offers what would produce some. */
export function NoDataEmptyState({ variant, reportName, hideAction = false }: NoDataEmptyStateProps) {
  const { hasFiltersApplied, clearFilters } = useAppliedFilters();
  function clear() {
    trackEmptyStateAction(reportName, "clear_filters");
    clearFilters();
  }
  if (hasFiltersApplied) return <ReportEmptyState onClearFilters={hideAction ? undefined : clear} />;

  const { title = "Nothing to report in this period", description } = EMPTY_STATE_VARIANTS[variant];
  return (
    <ReportEmptyState
      {...{ title, description }}
      icon={ReportFilled}
      action={!hideAction && <VariantAction {...{ variant, reportName }} />}
    />
  );
}
