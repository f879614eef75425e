/*
 * Shows the empty state for filters that match no campaign, with a link that resets the filters
 * and, through `useApplyFilters`, reports the reset.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Search } from "@/icons/lib/Search";
import { NO_FILTERS, useCampaignsFilterOptions } from "../filters/filter-options";
import { useApplyFilters } from "../filters/use-apply-filters";

export function NoMatchingCampaigns() {
  // The layout is kept aside because `NO_FILTERS` would also switch a list back to the grid.
  const { view } = useCampaignsFilterOptions().filterOptions;
  const applyFilters = useApplyFilters();
  return (
    <EmptyState
      centered
      icon={<Icon source={Search} />}
      title="No matching campaigns found"
      description="Clear filters and try again"
      actions={
        <Button kind="link" onClick={() => applyFilters({ ...NO_FILTERS, view })}>
          Clear filters
        </Button>
      }
    />
  );
}
