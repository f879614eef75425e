import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Search } from "@/icons/lib/Search";
import { NO_FILTERS, useCampaignsFilterOptions } from "../filters/filter-options";
import { useApplyFilters } from "../filters/use-apply-filters";

export function NoMatchingCampaigns() {
  const { view } = useCampaignsFilterOptions().filterOptions;
  const applyFilters = useApplyFilters();
  return (
    <EmptyState
      centered
      icon={<Icon source={Search} color={DesignToken.ContentBasicDisabled} />}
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
