/*
 * Decides whether the suggested quick filter is shown, counts the customers it would list, and
 * applies or removes it. It works on the shared tiles of the customer list, so an applied
 * suggestion is one more tile there.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { track } from "@/services/analytics/analytics.instance";
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { useMergedCustomerCount } from "@/services/customer-data/merged-customers.list";
import { useCustomerList } from "../customer-list-context";
import {
  createFilterTile,
  isSuggestedTile,
  SUGGESTED_CLAUSE,
  SUGGESTED_GROUP,
  toFilterGroups,
} from "../filters/filter-tiles";

export function useSuggestedQuickFilter() {
  const { segmentFilters, searchQuery, dropdownFilterTiles: tiles, setDropdownFilterTiles } = useCustomerList();
  // Waits for the segment's filters, since a count without them would include customers outside
  // the segment.
  const isAvailable = !useCustomerEmailHidden() && segmentFilters !== undefined;
  const others = tiles.filter((tile) => !isSuggestedTile(tile));
  const isApplied = others.length < tiles.length;
  // Combines the segment, the suggested group and the other tiles. The suggested tile is left out
  // of `others`, so its group is sent once whether or not the filter is applied.
  const { data } = useMergedCustomerCount(
    { filters: [...(segmentFilters ?? []), SUGGESTED_GROUP, ...toFilterGroups(others)] },
    // Without the previous count, the chips would shift under an open editor after each change.
    { enabled: isAvailable, placeholderData: keepPreviousData },
  );
  const count = data?.count;
  // An applied filter stays visible even at a count of 0 or during a search, because its remove
  // button is here.
  return {
    count,
    isApplied,
    isQuickFilterVisible: isApplied || (isAvailable && Boolean(count) && !searchQuery),
    applySuggestedFilter(is_from_default_view: boolean): void {
      // Keeps a repeated pick from being reported twice, and ensures that the key added to
      // `filters_applied` isn't there already.
      if (isApplied) return;
      setDropdownFilterTiles((current) => [
        createFilterTile(SUGGESTED_CLAUSE),
        ...current.filter((tile) => !isSuggestedTile(tile)),
      ]);
      const filters_applied = [...tiles.map(({ filterKey }) => filterKey), "suggested_email"];
      track().customerListFilterApplied({ filters_applied, is_from_default_view });
    },
    removeSuggestedFilter: () =>
      void setDropdownFilterTiles((current) => current.filter((tile) => !isSuggestedTile(tile))),
  };
}
