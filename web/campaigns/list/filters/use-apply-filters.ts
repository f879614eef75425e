/*
 * Joins the context's setter to analytics: the returned function stores a complete set of options,
 * then sends them with the current path, the layout being given under the name `layout` as well.
 */
import { useLocation } from "react-router";
import { track } from "@/services/analytics/analytics.instance";
import { campaignPayloads } from "../../campaign-analytics";
import { type CampaignsFilterOptions, useCampaignsFilterOptions } from "./filter-options";

/** Sets the filters and reports the change. */
export function useApplyFilters() {
  const { setFilterOptions } = useCampaignsFilterOptions();
  const { pathname } = useLocation();
  return (options: CampaignsFilterOptions) => {
    setFilterOptions(options);
    track().campaignsFiltersApplied(
      campaignPayloads.campaignsFiltersApplied({ ...options, layout: options.view }, pathname),
    );
  };
}
