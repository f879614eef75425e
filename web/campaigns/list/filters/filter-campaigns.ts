/*
 * Picks the campaigns that pass the team, status and name tests together. `filterCampaigns` then
 * sorts by numeric id, highest first; it sorts the new array that `filter` made, so the caller's
 * array keeps its order.
 */
import type { Campaign } from "../../model/campaign.types";
import { getCampaignStatus } from "../../model/campaign-status";
import { ALL_GROUPS, type CampaignsFilterOptions, getGroupKey } from "./filter-options";

/**
 * The layout has no say in which campaigns match, so it is left out.
 */
type Filters = Omit<CampaignsFilterOptions, "view">;
type Filterable = Pick<Campaign, "id" | "name" | "groupId" | "isActive" | "activeFrom">;

/** The campaigns that match, in their given order. */
export function matchCampaigns<Row extends Filterable>(campaigns: readonly Row[], filters: Filters): Row[] {
  // Names are lower-cased too, so "sale" finds "Summer SALE".
  const [groupKey, search] = [getGroupKey(filters), filters.search.toLowerCase()];
  return campaigns.filter(
    (campaign) =>
      (groupKey === ALL_GROUPS.key || campaign.groupId === groupKey) &&
      (filters.status === "all" || getCampaignStatus(campaign).toLowerCase() === filters.status) &&
      campaign.name.toLowerCase().includes(search),
  );
}

/** The campaigns that match, newest first. */
export const filterCampaigns = <Row extends Filterable>(campaigns: readonly Row[], filters: Filters): Row[] =>
  matchCampaigns(campaigns, filters).sort((a, b) => Number(b.id) - Number(a.id));
