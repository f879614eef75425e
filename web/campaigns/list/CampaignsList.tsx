/*
 * Filters a view's campaigns and shows them as cards or as a table, whichever layout the filter
 * options name. The layout also picks the filter function, and an empty result replaces both
 * layouts with a notice.
 */
import { useMemo } from "react";
import type { CampaignListRow } from "../data/use-campaigns";
import { CampaignListLayout, type CampaignListView } from "../model/campaign.types";
import type { GetCampaignActions } from "./actions/use-campaign-actions";
import { CampaignsGrid } from "./card/CampaignsGrid";
import { NoMatchingCampaigns } from "./empty/NoMatchingCampaigns";
import { filterCampaigns, matchCampaigns } from "./filters/filter-campaigns";
import { ALL_GROUPS, type CampaignsFilterOptions, getGroupKey } from "./filters/filter-options";
import { CampaignsTable } from "./table/CampaignsTable";

interface CampaignsListProps {
  view: CampaignListView;
  /** Those of the view, before the filters. */
  campaigns: readonly CampaignListRow[];
  filterOptions: CampaignsFilterOptions;
  getActions: GetCampaignActions;
  /**
   * Reaches the cards through the `grid` rest props, as `isDuplicating` does; the table gets
   * neither.
   */
  isReportUnavailable: boolean;
  isDuplicating: boolean;
}

export function CampaignsList({ view, campaigns, filterOptions, getActions, ...grid }: CampaignsListProps) {
  const isGrid = filterOptions.view === CampaignListLayout.Grid;
  // `isGrid` picks the function, so it has to be a dependency along with the function's inputs.
  const shown = useMemo(
    () => (isGrid ? filterCampaigns : matchCampaigns)(campaigns, filterOptions),
    [campaigns, filterOptions, isGrid],
  );
  if (shown.length === 0) return <NoMatchingCampaigns />;
  if (isGrid) return <CampaignsGrid {...grid} campaigns={shown} getActions={getActions} />;
  // The group and status columns appear when the rows can differ in them: with all groups chosen,
  // and in the view "all".
  return (
    <CampaignsTable
      campaigns={shown}
      getActions={getActions}
      showGroup={getGroupKey(filterOptions) === ALL_GROUPS.key}
      showStatus={view === "all"}
    />
  );
}
