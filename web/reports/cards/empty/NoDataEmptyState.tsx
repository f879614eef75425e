import { ReportFilled } from "@/icons/lib/ReportFilled";
import { useAppliedFilters } from "../../filters/applied-filters";
import type { ReportName } from "../../report-names";
import { EMPTY_STATE_VARIANTS, type NoDataEmptyStateVariant } from "./empty-state-variants";
import { EmptyStateActionButton, ReportEmptyState, trackEmptyStateAction } from "./ReportEmptyState";

interface NoDataEmptyStateProps {
  variant: NoDataEmptyStateVariant;
  reportName: ReportName;
  hideAction?: boolean;
}

/** Takes the place of a chart without data, and offers what would produce some. */
export function NoDataEmptyState({ variant, reportName, hideAction = false }: NoDataEmptyStateProps) {
  const { hasFiltersApplied, clearFilters } = useAppliedFilters();
  function clear() {
    trackEmptyStateAction(reportName, "clear_filters");
    clearFilters();
  }
  if (hasFiltersApplied) return <ReportEmptyState onClearFilters={hideAction ? undefined : clear} />;

  const { title = "Nothing to report in this period", description, action } = EMPTY_STATE_VARIANTS[variant];
  return (
    <ReportEmptyState
      {...{ title, description }}
      icon={ReportFilled}
      action={action && !hideAction && <EmptyStateActionButton {...{ action, reportName }} />}
    />
  );
}
